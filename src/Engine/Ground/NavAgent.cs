namespace Tidehold.Engine.Ground;

/// <summary>
/// Moves its object over the scene's navigation mesh: along the shortest path to a destination, or as
/// steered. Agents push each other apart, so that units don't overlap.
/// </summary>
public sealed class NavAgent : Component
{
    /// <summary>How long a velocity given from outside lasts, in seconds: it moves the object by velocity times this.</summary>
    const float DriftTime = 0.05f;
    const float TurnSpeed = 720;

    /// <summary>The fraction of a step under which the agent counts as blocked.</summary>
    const float Halting = 0.7f;

    /// <summary>An agent that gets no farther than this in so many seconds is stuck.</summary>
    const float GettingOn = 0.5f, Patience = 1;

    /// <summary>The widest obstacle that is steered around, and the longest detour for it.</summary>
    const float Obstacle = 6, LongestDetour = 2.4f;

    /// <summary>The dot product from which two directions count as the same.</summary>
    const float SameDirection = 0.95f;

    readonly List<Vector2> path = [], detour = [];
    int next;
    bool isPathOld, isJostled;
    Vector3? destination;
    Vector2 walking, drift;

    /// <summary>A detour goes on while the agent is steered the same way from where it was left.</summary>
    Vector2 detourDirection, detourPlace;

    /// <summary>Where it last got on, and the seconds since then.</summary>
    Vector2 lastPlace;
    float stuckTime, slippingTime;

    Foothold foothold = Foothold.None;

    /// <summary>Units a second.</summary>
    public float Speed { get; set; } = 5.5f;

    /// <summary>Its avoidance radius.</summary>
    public float Radius { get; set; } = 0.5f;

    /// <summary>Keeps it from following its path; it can still be moved, pulled and pushed.</summary>
    public bool IsStopped { get; set; }

    /// <summary>It pushes others and is never pushed: for units that a player steers.</summary>
    public bool HoldsGround { get; set; }

    /// <summary>The areas of the mesh that it may stand on. If the new mask excludes its position, it snaps to the nearest allowed one.</summary>
    public int AreaMask
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            isPathOld = true;
            if (Object is { IsBuilding: false } && Mesh != null) Settle(Ground);
        }
    } = NavMesh.OpenGround;

    public bool HasPath => destination != null;

    /// <summary>The end of its path; its own position when it has none.</summary>
    public Vector3 Destination
    {
        get => destination ?? Object.Position;
        set
        {
            if (destination == value) return;
            destination = value;
            isPathOld = true;
        }
    }

    /// <summary>
    /// Its own velocity plus external pulls. What is set on top of its own lasts for a moment only,
    /// so a pull has to be renewed; zero ends that.
    /// </summary>
    public Vector3 Velocity
    {
        get => (walking + drift).AtHeight(0);
        set => drift = value == default ? default : value.OnGround() - walking;
    }

    /// <summary>A velocity set from outside still moves it.</summary>
    public bool IsPulled => drift != default;

    /// <summary>It was stuck, and for a moment passes through those who hold their ground. Between one of them and a wall there may be no room.</summary>
    internal bool IsSlipping => slippingTime > 0;

    internal Vector2 Ground => Object.Position.OnGround();

    NavMesh? Mesh => Scene.Walkable.Mesh;

    public void ResetPath()
    {
        destination = null;
        path.Clear();
        walking = default;
    }

    /// <summary>Goes as far as it gets along an offset, sliding along walls.</summary>
    public void Move(Vector3 offset) => Push(offset.OnGround());

    /// <summary>
    /// Goes ahead as somebody steers it. Along a wall it slides; what is small enough, as a tower, it walks around, though it
    /// was sent straight against it.
    /// </summary>
    public void Walk(Vector3 direction, float distance)
    {
        var (before, ahead) = (Ground, direction.OnGround());
        if (Vector2.Dot(ahead, detourDirection) < SameDirection || Ground != detourPlace) detour.Clear();
        if (detour.Count == 0)
        {
            Push(ahead * distance);
            if (Mesh == null || Vector2.Dot(Ground - before, ahead) > distance * Halting || !FindDetour(ahead)) return;
            distance -= Vector2.Distance(Ground, before);
        }

        var leg = detour[0] - Ground;
        var isThere = leg.Length() <= distance;
        Push(isThere ? leg : Vector2.Normalize(leg) * distance);
        if (isThere) detour.RemoveAt(0);

        // Round the last corner the player steers again.
        if (detour.Count <= 1) detour.Clear();
        (detourDirection, detourPlace) = (ahead, Ground);
    }

    /// <summary>Looks ahead, then to both sides, for a place further on that a short path leads to.</summary>
    bool FindDetour(Vector2 ahead)
    {
        foreach (var sideways in (ReadOnlySpan<float>)[0, 0.7f, -0.7f])
        {
            var goal = Mesh!.Nearest(Ground + (ahead + new Vector2(-ahead.Y, ahead.X) * sideways) * Obstacle, AreaMask);
            detour.Clear();
            if (Vector2.Dot(goal.Point - Ground, ahead) < Obstacle / 2) continue;
            if (Scene.Walkable.Finder!.Find(Stand(), goal, detour, AreaMask) && Length(detour) <= Obstacle * LongestDetour) return true;
        }
        detour.Clear();
        return false;
    }

    /// <summary>Goes towards a point at once, by the shortest path and no farther than a distance. Returns the distance covered.</summary>
    public float WalkTowards(Vector3 point, float most)
    {
        var way = point.OnGround() - Ground;
        if (way == default || most <= 0) return 0;
        // The search stays near, however far the point is.
        Destination = way.Length() <= most ? point : (Ground + way * (most / way.Length())).AtHeight(0);
        FindPath();
        var length = MathF.Min(Length(path), most);
        Follow(most);
        ResetPath();
        return length;
    }

    /// <summary>The last point of a straight line that can be walked.</summary>
    public Vector3 Raycast(Vector3 from, Vector3 to) =>
        Mesh == null ? to : Mesh.Raycast(Mesh.Nearest(from.OnGround()), to.OnGround()).AtHeight(to.Y);

    /// <summary>Teleports it to the nearest allowed point of the mesh.</summary>
    public void Warp(Vector3 point)
    {
        isPathOld = true;
        if (Mesh == null) Object.Position = point;
        else Settle(point.OnGround());
    }

    protected override void OnSwitched(bool isOn)
    {
        if (isOn)
        {
            Scene.Walkable.Add(this);
            return;
        }
        Scene.Walkable.Remove(this);
        // What pulled it must not drag it on from where it is put meanwhile.
        drift = default;
    }

    internal void Step(float seconds)
    {
        if (drift != default) Drift(seconds);
        NoteProgress(seconds);
        var before = Ground;
        if (destination != null && !IsStopped) Follow(Speed * seconds);
        walking = seconds > 0 ? (Ground - before) / seconds : default;
        if (walking != default) TurnAhead(TurnSpeed * seconds);
    }

    internal Vector2 Stride(float seconds) => walking * seconds;

    internal void Push(Vector2 offset) => GoTowards(Ground + offset);

    /// <summary>Another agent pushes it aside.</summary>
    internal void Jostle(Vector2 offset)
    {
        isJostled = true;
        Push(offset);
    }

    internal void LoseFoothold()
    {
        foothold = Foothold.None;
        isPathOld = true;
    }

    void NoteProgress(float seconds)
    {
        slippingTime -= seconds;
        if (destination == null || IsStopped || Vector2.Distance(Ground, lastPlace) > GettingOn) (lastPlace, stuckTime) = (Ground, 0);
        else if ((stuckTime += seconds) > Patience) (stuckTime, slippingTime) = (0, Patience);
    }

    void GoTowards(Vector2 to)
    {
        if (Mesh != null) to = (foothold = Mesh.Slide(Stand(), to, AreaMask)).Point;
        Place(to);
    }

    void Drift(float seconds)
    {
        var left = MathF.Exp(-seconds / DriftTime);
        Push(drift * (DriftTime * (1 - left)));
        drift *= left;
        if (drift.LengthSquared() < 1e-4f) drift = default;
    }

    void Follow(float distance)
    {
        if (isPathOld) FindPath();
        if (isJostled) LeaveOutCorner();
        while (next < path.Count && distance > 0)
        {
            var way = path[next] - Ground;
            var length = way.Length();
            var isThere = length <= distance;
            var to = isThere ? path[next] : Ground + way * (distance / length);
            GoTowards(to);
            if (Vector2.DistanceSquared(Ground, to) > 1e-5f)
            {
                // Pushed off its path, it ran into a wall.
                isPathOld = true;
                return;
            }
            if (isThere) next++;
            distance -= length;
        }
        if (next == path.Count) ResetPath();
    }

    /// <summary>Pushed past its next corner, it would turn back and run for good into whoever comes the other way.</summary>
    void LeaveOutCorner()
    {
        isJostled = false;
        if (next + 1 < path.Count && Mesh!.IsStraight(Stand(), path[next + 1], AreaMask)) next++;
    }

    void FindPath()
    {
        isPathOld = false;
        next = 0;
        path.Clear();
        var to = Destination.OnGround();
        if (Mesh is not { } mesh)
        {
            path.Add(to);
            return;
        }
        var from = Stand();
        var goal = mesh.Nearest(to, from.Point, AreaMask);
        if (mesh.IsStraight(from, goal.Point, AreaMask)) path.Add(goal.Point);
        else Scene.Walkable.Finder!.Find(from, goal, path, AreaMask);
    }

    float Length(List<Vector2> way)
    {
        var (length, from) = (0f, Ground);
        foreach (var point in way)
        {
            length += Vector2.Distance(from, point);
            from = point;
        }
        return length;
    }

    /// <summary>Where it stands on the mesh, also after something else moved its object.</summary>
    Foothold Stand()
    {
        if (foothold.Point != Ground || !Mesh!.IsOpen(foothold.Polygon, AreaMask)) foothold = Mesh!.Nearest(Ground, AreaMask);
        return foothold;
    }

    void Settle(Vector2 point)
    {
        foothold = Mesh!.Nearest(point, AreaMask);
        Place(foothold.Point);
    }

    void Place(Vector2 point) => Object.Position = point.AtHeight(Object.Position.Y);

    void TurnAhead(float most)
    {
        var yaw = Turn.YawOf(Object.Rotation);
        var turn = MathF.IEEERemainder(GroundPlane.Yaw(walking) * (180 / MathF.PI) - yaw, 360);
        if (MathF.Abs(turn) > 0.1f) Object.Rotation = Turn.Yaw(yaw + Math.Clamp(turn, -most, most));
    }
}
