using Tidehold.Engine.Views;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Ui.Match;

/// <summary>
/// What stands over a unit: health, mana, shields, the health just lost, and signs of its state. It follows the
/// unit's numbers every frame; a window draws it.
/// </summary>
public sealed partial class UILivingEntity : Component, IUnitBars, ILateUpdated
{
    const float PointsPerMark = 1000;

    /// <summary>How long lost health stays to be seen, and how much of the bar then goes in a second.</summary>
    const float TrailDelay = 0.5f, TrailSpeed = 0.5f;

    const float DamageHealthShrinkMaxTimer = 1;

    /// <summary>What the mark of a full thousand stands apart from the next, as a fraction of the bar.</summary>
    public float healthBarcodeSize;

    /// <summary>How many marks there are.</summary>
    public int healthIndex;

    public bool isShieldOverMaxHP;
    public Vector3 originalScale;

    float maxHealth;
    float damageHealthShrinkTimer;
    double trailMovesFrom;

    /// <summary>The bars hang below their unit; a unit has them on clients only.</summary>
    public static Template Template { get; } = new(LivingEntity.Bars, made => made.Add<UILivingEntity>());

    public LivingEntity livingEntity { get; private set; } = null!;
    public bool isHero { get; private set; }
    public bool isTower { get; private set; }

    /// <summary>The player's own hero.</summary>
    public bool IsMine { get; private set; }

    /// <summary>Whose bars they are for the player, and so their colour.</summary>
    public ViewSide Side { get; private set; }

    /// <summary>The bars themselves; signs and all are hidden with them.</summary>
    public bool healthBorder { get; private set; } = true;

    public bool IsSeen => healthBorder && Object.LocalScale != Vector3.Zero;

    public BarPart health { get; private set; }
    public BarPart mana { get; private set; }

    /// <summary>Health lost a moment ago, under the rest.</summary>
    public BarPart damageBar { get; private set; }

    public BarPart damageShield { get; private set; }
    public BarPart magicalShield { get; private set; }

    static TideholdNetworkManager Manager => TideholdNetworkManager.instance;

    public void InitializedHPBar()
    {
        IsMine = livingEntity.netController is { Identity.IsMine: true };
        Side = IsMine ? ViewSide.Own : Manager.SideOf(livingEntity.fraction);
        livingEntity.model?.Get<ModelView>()?.IsMine = IsMine && isHero;
    }

    public void SetDamageBar()
    {
        if (livingEntity.GetBuffByID(BuffID_Immortal) == null) damageHealthShrinkTimer = DamageHealthShrinkMaxTimer;
    }

    public void LateUpdate()
    {
        if (Manager.isClient) UpdateCamera();
    }

    /// <summary>Takes over what the unit is like now.</summary>
    public void UpdateCamera()
    {
        var isOwnOrWatched = livingEntity.fraction == Manager.viewFraction || Manager.IsSpectator();
        if (isHero || isTower) UpdateLarge(isOwnOrWatched);
        else UpdateSmall(isOwnOrWatched);
        Object.LocalScale = livingEntity.IsDead || livingEntity.isHideUIHp ? Vector3.Zero : originalScale;
    }

    protected override void OnCreated()
    {
        livingEntity = Object.GetInParents<LivingEntity>()
            ?? throw new InvalidOperationException("Bars belong below a unit.");
        livingEntity.gameUI = Object;
        isHero = livingEntity is HeroBase;
        isTower = livingEntity is Tower;
        originalScale = Object.LocalScale;
    }

    protected override void OnStart() => InitializedHPBar();

    protected override void OnSwitched(bool isOn)
    {
        var shown = Peer.State<ShownBars>().All;
        if (isOn) shown.Add(this);
        else shown.Remove(this);
    }

    /// <summary>Minions and monsters: an enemy without a scratch needs no bar.</summary>
    void UpdateSmall(bool isOwnOrWatched)
    {
        if (!isOwnOrWatched && (!livingEntity.isSeen || livingEntity.Health >= livingEntity.GetCalculatedStats(StatsType.maxHealth))) healthBorder = false;
        else if (!livingEntity.IsDead && livingEntity.isSeen) healthBorder = true;
        Fill();
    }

    void UpdateLarge(bool isOwnOrWatched)
    {
        if (!isOwnOrWatched && livingEntity.GetBuffByID(BuffID_InternalImmortal) != null)
        {
            healthBorder = false;
            return;
        }
        healthBorder = isTower || isOwnOrWatched || (livingEntity.isSeen && !livingEntity.IsInvisibility);
        Fill();
        Mark();
        FillShields();
        Trail();
        CountDown();
    }

    void Fill()
    {
        health = new BarPart(0, livingEntity.GetHealthPercent());
        mana = new BarPart(0, livingEntity.GetManaPercent());
    }

    /// <summary>
    /// Shields stand behind the health. Where there is no room for them the health fills the whole bar and they lie
    /// over its end.
    /// </summary>
    void FillShields()
    {
        var (physical, magical) = (livingEntity.GetDamageShieldPercent(), livingEntity.GetMagicalShieldPercent());
        if (isShieldOverMaxHP)
        {
            health = new BarPart(0, 1);
            magicalShield = new BarPart(1 - magical, magical);
            damageShield = new BarPart(MathF.Max(0, magicalShield.From - physical), MathF.Min(physical, magicalShield.From));
            return;
        }
        damageShield = new BarPart(health.End, physical);
        magicalShield = new BarPart(damageShield.End, magical);
    }

    /// <summary>Marks every full thousand of what the bar stands for.</summary>
    void Mark()
    {
        var most = livingEntity.GetCalculatedStats(StatsType.maxHealth);
        var shields = livingEntity.DamageShield + livingEntity.MagicShield;
        isShieldOverMaxHP = most < livingEntity.Health + shields;
        if (isShieldOverMaxHP) most += shields;
        if (most == maxHealth) return;
        maxHealth = most;
        CreateHealthBarcode();
    }

    void CreateHealthBarcode()
    {
        healthBarcodeSize = maxHealth > 0 ? PointsPerMark / maxHealth : 0;
        healthIndex = (int)(maxHealth / PointsPerMark);
    }

    /// <summary>What was just lost stays for a moment and then runs down to what is left.</summary>
    void Trail()
    {
        if (--damageHealthShrinkTimer >= 0) return;
        var now = Peer.Clock.Now;
        if (damageBar.Length <= health.Length)
        {
            damageBar = health;
            trailMovesFrom = now + TrailDelay;
        }
        else if (now >= trailMovesFrom)
            damageBar = new BarPart(0, MathF.Max(health.Length, damageBar.Length - TrailSpeed * Peer.Clock.Delta));
    }
}
