namespace Tidehold.StandIns;

/// <summary>Walks as a player's chase does: the own replica follows a path, and its controller reports where it got.</summary>
static class Legs
{
    public static void Go(HeroBase hero, Vector3 place) => hero.SetDestination(place);

    public static void Stand(HeroBase hero) => hero.agent?.ResetPath();
}
