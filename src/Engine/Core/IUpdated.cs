namespace Tidehold.Engine;

/// <summary>A component that works every frame while its object is active.</summary>
public interface IUpdated
{
    void Update();
}

/// <summary>A component that works every frame after all updates.</summary>
public interface ILateUpdated
{
    void LateUpdate();
}
