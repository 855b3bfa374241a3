namespace Tidehold.Game.Simulation;

/// <summary>
/// A side's stone guard of a lane. It shoots minions before heroes, hits a hero harder with each shot, and stands almost
/// unhurt while no enemy minion is near. Of a lane's towers only the outermost can be hurt.
/// </summary>
public partial class Tower : LivingEntity
{
    const float DefenceAlone = 10;
    const float MinionsMatterWithin = 1.5f;

    /// <summary>The lane that the tower guards; none for those of the base.</summary>
    public LaneTowerManager? laneParent;

    /// <summary>Ticks from the match's start until the tower wakes.</summary>
    public int ticksBeforeStart;
    public bool isStart;

    readonly List<LivingEntity> around = [];

    public Tower() => attackRangeOffet = new Vector3(0, 5, 0);

    public override float AimHeight => 5;
    public override float EffectScale => 1;

    public override void BeginPlay()
    {
        base.BeginPlay();
        entityName = "Tower";
        isSeen = true;
        detectionDistance = GetCalculatedStats(StatsType.attackRange);
        if (IsClient) return;
        onChangeVaribleBeforeCalDamageCallback.Add(CalculationAttackDamage);
        onDealNormalDamageCallback.Add(CountHitsOnHero);
        onGetDamageCallback.Add(OnGetDamage);
    }

    public override void Tick()
    {
        base.Tick();
        if (IsDead) return;
        if (!isStart) WaitForStart();
        SetSuperDefense(!CheckForOpponentMinion());
        DetectPlayersInRadius();
    }

    public override void OnDeath()
    {
        base.OnDeath();
        CloseWarnings();
        if (laneParent != null)
        {
            laneParent.towers.Remove(this);
            laneParent.SetTowerImmortality();
        }
        netController?.RpcDestroyTowerComponent();
    }

    public bool CheckForOpponentMinion()
    {
        var found = Around(GetCalculatedStats(StatsType.attackRange) * MinionsMatterWithin);
        for (var i = 0; i < found.Count; i++)
            if (found[i] is Minion) return true;
        return false;
    }

    public void SetSuperDefense(bool value) =>
        additionStats[StatsType.physicalDefense] = value ? normalStats[StatsType.physicalDefense] * (DefenceAlone - 1) : 0;

    /// <summary>The enemies that the tower could shoot within a radius, nearest first.</summary>
    List<LivingEntity> Around(float radius) =>
        GetAllLivingEntitiesOfOpponentInRadiusByTower(Scene, Object.Position, fraction, radius, around);

    void WaitForStart()
    {
        if (GameplayManager.GetGameplayByID(gameRoomID) is { isCompleteInitialize: true }) ticksBeforeStart--;
        if (ticksBeforeStart >= 1) return;
        anim?.Set(ActionNames.Start, 1);
        isStart = true;
    }

    void OnGetDamage(LivingEntity attacker, float damage, DamageType damageType)
    {
        if (MinimapName is { } name) netController?.RpcSendMinimapTowerAndNexus(name, !IsDead, GetCalculatedStats(StatsType.maxHealth), Health);
    }
}
