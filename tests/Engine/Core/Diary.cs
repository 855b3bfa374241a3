/*
 * Adds a line to the caller's list at each hook, so tests can compare the order across components.
 */
namespace Tidehold.Engine.Tests.Core;

/// <summary>Writes down what happens to it.</summary>
sealed class Diary(List<string> lines, string name = "") : Component, IUpdated, ILateUpdated
{
    public Action? OnUpdate { get; set; }

    protected override void OnCreated() => lines.Add(name + "created");
    protected override void OnStart() => lines.Add(name + "start");
    protected override void OnDestroyed() => lines.Add(name + "destroyed");
    public void LateUpdate() => lines.Add(name + "late");

    public void Update()
    {
        // Written before OnUpdate, so the line stands even if that throws.
        lines.Add(name + "update");
        OnUpdate?.Invoke();
    }
}
