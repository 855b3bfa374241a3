namespace Tidehold.Client.World.Figures;

/// <summary>
/// Draws heroes who stand inside each other, or inside a monster, a step apart. The rules can't push them: each hero is where
/// his player says he is, and may walk through anybody.
/// </summary>
sealed class FigureSpacing
{
    /// <summary>No hero is drawn further than this from where skills hit him.</summary>
    const float LongestSidestep = 1.1f;

    /// <summary>The player's own hero takes less of each step, since he aims from where he is.</summary>
    const float OwnShare = 0.4f;

    const float EaseRate = 9;
    const int Rounds = 3;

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
            bodies[i].Sidestep = Vector3.Lerp(bodies[i].Sidestep, steps[i] * MathF.Min(1, LongestSidestep / steps[i].Length()), share);
    }

    void PushApart(int one, int other)
    {
        var (yields, otherYields) = (Yielding(bodies[one]), Yielding(bodies[other]));
        var apart = (PlaceOf(one) - PlaceOf(other)) with { Y = 0 };
        var overlap = bodies[one].View.Spacing + bodies[other].View.Spacing - apart.Length();
        if (overlap <= 0 || yields + otherYields == 0) return;

        var push = (apart.Length() > 0.05f ? Vector3.Normalize(apart) : Vector3.UnitX) * overlap / (yields + otherYields);
        steps[one] += push * yields;
        steps[other] -= push * otherYields;
    }

    Vector3 PlaceOf(int body) => bodies[body].View.Object.Position + steps[body];

    static float Yielding(Figure figure) => figure.View.IsMine ? OwnShare : figure.View.IsHero ? 1 : 0;
}
