namespace Tidehold.StandIns;

/// <summary>Walks as a player's client does: the own copy of the hero goes ahead and reports where it got.</summary>
sealed class Legs
{
    Vector3 before;

    public static void Go(HeroBase hero, Vector3 place)
    {
        if (hero.agent is { } agent && !hero.clientIsStop) agent.Destination = place;
    }

    public static void Stand(HeroBase hero) => hero.agent?.ResetPath();

    /// <summary>Each step of the client.</summary>
    public void Report(PlayerControllerTidehold me, HeroBase hero)
    {
        if (hero.clientIsStop) Stand(hero);
        var way = hero.Object.Position - before;
        before = hero.Object.Position;
        if (way != Vector3.Zero) me.NoteWalk(hero, way);
    }
}
