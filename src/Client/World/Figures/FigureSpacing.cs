namespace Tidehold.Client.World.Figures;

/// <summary>
/// Draws heroes who stand inside each other, or inside a monster, a step apart. The rules can't push them: each hero is where
/// his player says he is, and may walk through anybody.
/// </summary>
sealed class FigureSpacing
{
    /// <summary>No hero is drawn further than this from where skills hit him.</summary>
    const float LongestSidestep = 1.5f;

    /// <summary>The camera looks along z, so one who stands behind another needs more room than one beside him.</summary>
    const float DepthRoom = 1.4f;

    /// <summary>Heroes nearer to each other than this stand in a crowd.</summary>
    const float CrowdDistance = 4;

    /// <summary>The player's own hero takes less of each step, since he aims from where he is.</summary>
    const float OwnShare = 0.5f;

    const float EaseRate = 9;
    const int Rounds = 5;

    readonly List<Figure> bodies = [];
    readonly List<Vector3> steps = [];

    public void Update(List<Figure> figures, float seconds)
    {
        bodies.Clear();
        steps.Clear();
        foreach (var figure in figures)
        {
            if (figure is not { View.Spacing: > 0, Shown: > 0, Fallen: 0 }) continue;
            bodies.Add(figure);
            steps.Add(default);
        }

        for (var round = 0; round < Rounds; round++)
            for (var i = 0; i < bodies.Count; i++)
                for (var k = i + 1; k < bodies.Count; k++) PushApart(i, k);

        var share = 1 - MathF.Exp(-EaseRate * seconds);
        for (var i = 0; i < bodies.Count; i++)
        {
            bodies[i].Sidestep = Vector3.Lerp(bodies[i].Sidestep, steps[i], share);
            bodies[i].Crowding = float.Lerp(bodies[i].Crowding, IsInCrowd(i) ? 1 : 0, share);
        }
    }

    void PushApart(int one, int other)
    {
        var (yields, otherYields) = (Yielding(bodies[one]), Yielding(bodies[other]));
        var apart = (PlaceOf(one) - PlaceOf(other)) * new Vector3(1, 0, 1 / DepthRoom);
        var overlap = bodies[one].View.Spacing + bodies[other].View.Spacing - apart.Length();
        if (overlap <= 0 || yields + otherYields == 0) return;

        var push = (apart.Length() > 0.05f ? Vector3.Normalize(apart) : Vector3.UnitX) * overlap / (yields + otherYields);
        Step(one, push * yields);
        Step(other, -push * otherYields);
    }

    void Step(int body, Vector3 by)
    {
        var step = steps[body] + by;
        steps[body] = step * MathF.Min(1, LongestSidestep * Yielding(bodies[body]) / MathF.Max(step.Length(), 1e-6f));
    }

    bool IsInCrowd(int body)
    {
        if (!bodies[body].View.IsHero) return false;
        for (var i = 0; i < bodies.Count; i++)
            if (i != body && bodies[i].View.IsHero && Vector3.Distance(PlaceOf(i), PlaceOf(body)) < CrowdDistance) return true;
        return false;
    }

    Vector3 PlaceOf(int body) => bodies[body].View.Object.Position + steps[body];

    static float Yielding(Figure figure) => figure.View.IsMine ? OwnShare : figure.View.IsHero ? 1 : 0;
}
