namespace Tidehold.Engine;

/// <summary>A component that is updated every frame while its object is active.</summary>
public interface IUpdated
{
    void Update();
}

/// <summary>A component that is updated every frame after all updates.</summary>
public interface ILateUpdated
{
    void LateUpdate();
}
