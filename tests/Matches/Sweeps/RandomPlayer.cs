/*
 * Plays one seat through its client's input and compares the server's hero with the client's
 * replica. Frame first checks the positions and stops that the last server frame left behind, then
 * moves the script on by one step. The script is an endless enumerator, in which a yield means
 * waiting for the next frame, and its parts press keys through Toggle. Walk and Attack end only
 * when the server's hero has moved or dealt damage, when he is hindered, or when patience runs out
 * and the test fails. HandsSweep reads the three counters afterwards to see that the checks had
 * their turn.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Matches.Tests.Sweeps;

/// <summary>Mashes keys, rests, walks and attacks by turns, and checks after each frame what a player may expect.</summary>
sealed class RandomPlayer
{
    const float LargestGap = 0.3f;

    /// <summary>In frames: both ends have heard of each other; he must have got what he asks for; no stop of the game lasts so long.</summary>
    const int Settled = 10, Patience = 60, LongestStop = 200;

    /// <summary>
    /// W and D stand here twice, so either comes up in 2 of 19 draws and the hero tends to get
    /// about.
    /// </summary>
    static readonly Key[] Keys =
        [Key.W, Key.A, Key.S, Key.D, Key.W, Key.D, Key.Q, Key.E, Key.R, Key.F, Key.C, Key.B, Key.G, Key.V, Key.Space, Key.Z, Key.X, Key.LeftShift, Key.RightButton];

    static readonly (Key Key, Vector3 Way)[] Ways = [(Key.W, Vector3.UnitZ), (Key.D, Vector3.UnitX), (Key.S, -Vector3.UnitZ), (Key.A, -Vector3.UnitX)];

    readonly TestPlayer player;
    readonly HeroBase hero, replica;
    readonly Input input;
    readonly Vector2 screen;
    readonly Random random;
    readonly HashSet<Key> held = [];
    readonly IEnumerator<object?> script;
    (Vector3 Hero, Vector3 Replica) before;
    int stillFor, stoppedFor, blows;

    /// <param name="hero">The server's.</param>
    public RandomPlayer(TestPlayer player, HeroBase hero, int seed)
    {
        (this.player, this.hero, replica, random) = (player, hero, player.Hero, new Random(seed));
        // Makes sure that both sides mean the same hero before anything is compared.
        Assert.Equal(hero.netController!.NetId, replica.netController!.NetId);
        (input, screen) = player.Peer.Run(() => (Input.Current, Screens.Current!.Size));
        // Counts on the server, so a hit shown only by the client doesn't satisfy Attack.
        hero.onDealDamageCallback.Add((_, _, _) => blows++);
        script = Play().GetEnumerator();
    }

    public int Rests { get; private set; }
    public int Walks { get; private set; }
    public int Hits { get; private set; }

    /// <summary>
    /// While he is stopped or dead, keys need not have an effect, and Walk and Attack give up
    /// without a fault.
    /// </summary>
    bool IsFree => !hero.IsStopped && !hero.IsDead;

    public void Frame()
    {
        var now = (hero.Object.Position, replica.Object.Position);
        // Both positions must be exactly those of the frame before; a move on either side starts
        // the count again.
        stillFor = now == before ? stillFor + 1 : 0;
        before = now;
        if (stillFor >= Settled) Check(Vector3.Distance(now.Item1, now.Item2) <= LargestGap, $"rests at {now.Item2}, on the server at {now.Item1}");
        // Equality, not at least, so a long rest counts once.
        if (stillFor == Settled) Rests++;
        // Death sets the count back, so only an unbroken stop of a living hero can reach the
        // limit.
        stoppedFor = hero.IsStopped && !hero.IsDead ? stoppedFor + 1 : 0;
        Check(stoppedFor < LongestStop, "is stopped for good");
        script.MoveNext();
    }

    public override string ToString() => $"{hero.entityName} of {player.Peer.Name} at {player.Peer.Clock.Now:0.00} s";

    IEnumerable<object?> Play()
    {
        while (true)
            foreach (var part in (Func<IEnumerable<object?>>[])[Learn, Mash, Rest, Attack, Mash, Walk])
            {
                foreach (var frame in part()) yield return frame;
                // Lets go of everything, so that no part inherits a pressed key. The copy is
                // needed because Toggle changes the set during the loop.
                foreach (var key in held.ToArray()) Toggle(key);
                yield return null;
            }
    }

    IEnumerable<object?> Learn()
    {
        Toggle(Key.LeftShift);
        // Naming a key twice presses and releases it. As nothing is yielded here, Shift goes down,
        // the skills are pressed and Play releases Shift, all within one frame.
        foreach (var key in (Key[])[Key.R, Key.R, Key.E, Key.E, Key.Q, Key.Q]) Toggle(key);
        yield break;
    }

    IEnumerable<object?> Mash()
    {
        // From 20 to 79 frames, as the upper bound is excluded.
        for (var frames = random.Next(20, 80); frames > 0; frames--)
        {
            if (random.Next(3) == 0) input.PointerMove(0, new Vector2(random.NextSingle(), random.NextSingle()) * screen);
            var key = Keys[random.Next(Keys.Length)];
            // Now and then a key goes down and up within one frame.
            for (var toggles = random.Next(6) switch { 0 => 2, 1 or 2 => 1, _ => 0 }; toggles > 0; toggles--) Toggle(key);
            yield return null;
        }
    }

    /// <summary>
    /// Twice the settling time, so that a hero who still needs some frames to halt can be still for
    /// long enough.
    /// </summary>
    static IEnumerable<object?> Rest() => Enumerable.Repeat<object?>(null, 2 * Settled);

    /// <summary>A key towards open ground must move the server's hero.</summary>
    IEnumerable<object?> Walk()
    {
        // For Red the keys point the other way: W leads towards negative Z.
        var (from, sign) = (hero.Object.Position, hero.fraction == Fraction.Red ? -1 : 1);
        // Casts a ray of 3 units for each key and takes the one that gets farthest, so a wall 1
        // unit ahead loses to open ground.
        var (key, way) = Ways.MaxBy(choice => Vector3.Distance(from, hero.agent!.Raycast(from, from + choice.Way * (sign * 3))));
        Toggle(key);
        for (var frames = 0; Vector3.Distance(from, hero.Object.Position) < 0.5f; frames++)
        {
            // Comes before the patience check, so a stun on the way ends the walk instead of
            // failing it.
            if (!IsFree) yield break;
            Check(frames < Patience, $"is locked: {key} doesn't take him along {way * sign} from {from}");
            yield return null;
        }
        Walks++;
    }

    /// <summary>With an enemy in reach, the attack key must hurt somebody.</summary>
    IEnumerable<object?> Attack()
    {
        var near = hero.Peer.Run(() => LivingEntity.GetLivingEntityInRadius(hero.Scene, hero.Object.Position, 12));
        if (near.Find(IsInReach) is not { } target) yield break;
        Toggle(target switch { HeroBase => Key.Space, Tower => Key.X, _ => Key.Z });
        // Any damage the hero deals ends the loop, also to somebody other than the target, who
        // only decides the key and when to give up.
        for (var (frames, blowsBefore) = (0, blows); blows == blowsBefore; frames++)
        {
            // The target may die, hide or walk off meanwhile, and then no hit can be demanded.
            if (!IsFree || !IsInReach(target)) yield break;
            Check(frames < Patience, $"doesn't hurt {target.entityName}, who is in reach");
            yield return null;
        }
        Hits++;
    }

    /// <summary>
    /// Judged by the server's state alone, including whether the hero's side sees the unit.
    /// </summary>
    bool IsInReach(LivingEntity unit) => unit is { IsRemoved: false, IsCanTargeted: true, IsInvisibility: false }
        && unit.fraction != hero.fraction && unit.IsSeenByFraction(hero.fraction) && hero.IsInReach(unit);

    void Toggle(Key key)
    {
        // The set remembers what is down: the first call for a key presses it, the next releases
        // it.
        if (held.Add(key)) input.KeyDown(key);
        else if (held.Remove(key)) input.KeyUp(key);
    }

    void Check(bool holds, string otherwise)
    {
        if (!holds) Assert.Fail($"{this} {otherwise}.");
    }
}
