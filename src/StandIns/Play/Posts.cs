using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.StandIns;

/// <summary>
/// Which lane each hero of a side belongs to. All stand-ins of the side read the same map by the same rules, so they agree
/// on who covers a lane that a player has left.
/// </summary>
sealed class Posts
{
    /// <summary>Seconds of the living away from their lane until it counts as left: enough for a trip home.</summary>
    const int SecondsToLeave = 20;

    /// <summary>Where a lane leaves the base: who waits at home holds none.</summary>
    const float Gate = 30;

    /// <summary>By seat: the lane at the start, and the place across it, in steps to the right.</summary>
    static readonly (LaneType Lane, float Aside)[] seats =
        [(LaneType.Middle, 0.4f), (LaneType.Top, -1), (LaneType.Bottom, -0.5f), (LaneType.Top, 0.2f), (LaneType.Bottom, 1)];

    readonly IReadOnlyDictionary<LaneType, Lane> lanes;
    readonly List<Post> posts;
    int second;

    /// <param name="side">The side's heroes in the order of their seats.</param>
    public Posts(IEnumerable<HeroBase> side, IReadOnlyDictionary<LaneType, Lane> lanes)
    {
        this.lanes = lanes;
        posts = [.. side.Select((hero, seat) => new Post(hero, seats[seat % seats.Length].Aside) { Lane = lanes[seats[seat % seats.Length].Lane] })];
    }

    public Post Of(HeroBase hero) => posts.Find(post => post.Hero == hero)!;

    /// <param name="tick">The match's. Before the first minions nobody is missed.</param>
    public void Watch(int tick)
    {
        if (tick < GameplayManager.FirstWave || tick / TicksASecond == second) return;
        second = tick / TicksASecond;
        foreach (var post in posts)
        {
            var place = post.Hero.Object.Position;
            if (post.Lane.Contains(place) && post.Lane.ProgressOf(place) > Gate) post.SecondsAway = 0;
            else if (!post.Hero.IsDead) post.SecondsAway++;
        }
        foreach (var lane in lanes.Values)
            if (!HoldersOf(lane).Any()) Cover(lane);
    }

    /// <summary>The first by seat who isn't alone in his lane takes the empty one.</summary>
    void Cover(Lane lane)
    {
        if (posts.Find(post => post.IsHeld && HoldersOf(post.Lane).Count() > 1) is { } spare) (spare.Lane, spare.SecondsAway) = (lane, 0);
    }

    IEnumerable<Post> HoldersOf(Lane lane) => posts.Where(post => post.Lane == lane && post.IsHeld);

    /// <param name="aside">His place across the lane.</param>
    public sealed class Post(HeroBase hero, float aside)
    {
        public HeroBase Hero { get; } = hero;
        public float Aside { get; } = aside;
        public required Lane Lane { get; set; }
        public int SecondsAway { get; set; }
        public bool IsHeld => SecondsAway < SecondsToLeave;
    }
}
