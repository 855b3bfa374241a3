/*
 * Holds new components until Start runs their start hook and sorts them into the update lists by
 * interface. Each frame the peer calls Start, Update and LateUpdate in that order, so a component
 * can be updated in the frame it starts. Removed components stay listed but are skipped, until
 * ForgetRemoved drops them.
 */
namespace Tidehold.Engine;

/// <summary>Starts components and updates them every frame, in the order in which they were created.</summary>
sealed class Behaviours(Peer peer)
{
    readonly List<Component> updated = [];
    readonly List<Component> lateUpdated = [];
    List<Component> awaitingStart = [];
    List<Component> starting = [];

    public void Add(Component component) => awaitingStart.Add(component);

    /// <summary>A component whose object is hidden starts in the first frame in which it is active.</summary>
    public void Start()
    {
        (starting, awaitingStart) = (awaitingStart, starting);
        // The lists were swapped first, so a component added by a start hook waits for the next
        // frame and doesn't disturb this loop.
        foreach (var component in starting)
        {
            if (component.IsRemoved) continue;
            if (!component.Object.IsActive)
            {
                // It leaves the queue here; its RefreshWorking adds it again once the object is
                // active.
                component.StartsWhenShown = true;
                continue;
            }
            component.RunHook(Hook.Start);
            if (component is IUpdated) updated.Add(component);
            if (component is ILateUpdated) lateUpdated.Add(component);
        }
        starting.Clear();
    }

    public void Update()
    {
        // One that throws is logged and stays listed, so it runs again next frame.
        for (var i = 0; i < updated.Count; i++)
        {
            var component = updated[i];
            if (!component.IsWorking) continue;
            try
            {
                ((IUpdated)component).Update();
            }
            catch (Exception e)
            {
                peer.Log.Failure($"The update of {component}", e);
            }
        }
    }

    public void LateUpdate()
    {
        for (var i = 0; i < lateUpdated.Count; i++)
        {
            var component = lateUpdated[i];
            if (!component.IsWorking) continue;
            try
            {
                ((ILateUpdated)component).LateUpdate();
            }
            catch (Exception e)
            {
                peer.Log.Failure($"The late update of {component}", e);
            }
        }
    }

    public void ForgetRemoved()
    {
        updated.RemoveAll(static component => component.IsRemoved);
        lateUpdated.RemoveAll(static component => component.IsRemoved);
    }
}
