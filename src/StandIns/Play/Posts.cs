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

    /// <summary>Who waits for the next wave moves on with it.</summary>
    const int SecondsToSleep = 30;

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

    /// <summary>The heroes who have taken a step lately: the others may have left the match.</summary>
    public IEnumerable<HeroBase> Awake => posts.Where(static post => post.SecondsStill < SecondsToSleep).Select(static post => post.Hero);

    /// <param name="tick">The match's. Before the first minions nobody is missed.</param>
    public void Watch(int tick)
    {
        if (tick < GameplayManager.FirstWave || tick / TicksASecond == second) return;
        second = tick / TicksASecond;
        foreach (var post in posts)
            if (!post.Hero.IsDead) Watch(post);
        foreach (var lane in lanes.Values)
            if (!HoldersOf(lane).Any()) Cover(lane);
    }

    /// <summary>Who stays in another lane for as long as it takes to leave his own holds that one.</summary>
    void Watch(Post post)
    {
        var place = post.Hero.Object.Position;
        var there = IsIn(post.Lane) ? post.Lane : lanes.Values.FirstOrDefault(IsIn);
        (post.Place, post.SecondsStill) = (place, place == post.Place ? post.SecondsStill + 1 : 0);
        post.SecondsAway = there == post.Lane ? 0 : post.SecondsAway + 1;
        post.SecondsElsewhere = there == post.Lane || there == null ? 0 : post.SecondsElsewhere + 1;
        if (post.SecondsElsewhere < SecondsToLeave) return;
        post.Take(there!);
        post.OwnChoices++;

        bool IsIn(Lane lane) => lane.Contains(place) && lane.ProgressOf(place) > Gate;
    }

    /// <summary>Of those who aren't alone in their lane one takes the empty one: who chose his own the least often, then the first by seat.</summary>
    void Cover(Lane lane) => posts.Where(post => post.IsHeld && HoldersOf(post.Lane).Count() > 1).MinBy(static post => post.OwnChoices)?.Take(lane);

    IEnumerable<Post> HoldersOf(Lane lane) => posts.Where(post => post.Lane == lane && post.IsHeld);

    /// <param name="aside">His place across the lane.</param>
    public sealed class Post(HeroBase hero, float aside)
    {
        public HeroBase Hero { get; } = hero;
        public float Aside { get; } = aside;
        public required Lane Lane { get; set; }

        /// <summary>Where he stood a second ago.</summary>
        public Vector3 Place { get; set; }

        public int SecondsStill { get; set; }

        public int SecondsAway { get; set; }

        /// <summary>Of these, the latest ones that he spent in another lane.</summary>
        public int SecondsElsewhere { get; set; }

        /// <summary>How often he went to another lane unasked, as players do.</summary>
        public int OwnChoices { get; set; }

        public bool IsHeld => SecondsAway < SecondsToLeave;

        public void Take(Lane lane) => (Lane, SecondsAway, SecondsElsewhere) = (lane, 0, 0);
    }
}
