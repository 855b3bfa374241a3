namespace Tidehold.Game.Simulation;

/// <summary>
/// What a hero can use: a skill, a spell, the skill of an item. It knows its price and its cooldown, turns the hero
/// to the aim and tells the clients; what it does comes from the class for each skill.
/// </summary>
public partial class BaseSkill
{
    public string skillName = "";

    [FromContent(IsOptional = true)]
    public float skillRadius;

    public LivingEntity owner = null!;

    /// <summary>Ticks of a full cooldown, before the hero's shorter ones.</summary>
    [FromContent(IsOptional = true)]
    public int cooldown;

    /// <summary>Ticks left of the running cooldown; the skill can't be used above 0.</summary>
    public int cooldownTick;

    /// <summary>A second countdown for skills that have stages.</summary>
    public int stateCooldownTick;
    public int skillLevel;

    /// <summary>Set when a use may still report what it hit.</summary>
    public bool isActive;
    [FromContent(IsOptional = true)]
    public float manaUse;

    /// <summary>0 passive, 1 and 2 the skills, 3 the ultimate, 4 battle spell, 5 recovery, -1 an item's skill.</summary>
    public int skillIndex;

    /// <summary>Those that the current use has hit.</summary>
    public readonly List<LivingEntity> targets = [];
    public readonly Callbacks onAfterCooldownCallback = new();
    public SkillType skillType;
    public int delayAfterUseSkill;

    /// <summary>How far the camera draws back while the skill is aimed.</summary>
    public float multipleCameraPosY = 1, multipleCameraPosZ = 1;
    public bool isStopWhenUse;

    public bool isSendCooldownToClient;
    public SkillTargetType skillTargetType;

    /// <summary>An empty slot.</summary>
    public BaseSkill() { }

    protected BaseSkill(LivingEntity owner, SkillType type, SkillTargetType targetType, bool isStopWhenUse = true)
    {
        this.owner = owner;
        skillType = type;
        skillTargetType = targetType;
        skillIndex = (int)type;
        isActive = true;
        this.isStopWhenUse = isStopWhenUse;
        if (Player is not { } player) return;
        if (type == SkillType.Skill1) player.skill1TargetType = targetType;
        if (type == SkillType.Skill2) player.skill2TargetType = targetType;
        if (type == SkillType.SkillUltimate) player.skillUltimateTargetType = targetType;
    }

    /// <summary>The skill of an item, which goes on with the cooldown that the item had left.</summary>
    public BaseSkill(LivingEntity owner, int cooldown, int cooldownTick)
    {
        this.owner = owner;
        this.cooldown = cooldown;
        this.cooldownTick = cooldownTick;
        skillIndex = -1;
        skillType = SkillType.Item;
        isActive = cooldownTick == 0;
        if (cooldownTick > 0) owner.AddSkillCooldown(this);
    }

    /// <summary>The skill now makes the hero's normal attacks its own, so that items must leave them alone.</summary>
    public virtual bool ReplacesAttack => false;

    protected HeroBase Hero => (HeroBase)owner;
    protected PlayerControllerTidehold? Player => owner.Player;

    static bool IsClient => TideholdNetworkManager.instance.isClient;

    /// <summary>Uses the skill without aim.</summary>
    public virtual void OnUse()
    {
        if (IsClient) return;
        StraightenAim();
        OnSpendManaAndStartCooldown();
    }

    /// <summary>Uses the skill along a direction. What players use comes in here; each skill picks the form it needs.</summary>
    public virtual void OnUse(Vector3 indicator)
    {
        if (IsClient) return;
        Hero.Face(indicator);
        StraightenAim();
        OnSpendManaAndStartCooldown();
    }

    /// <summary>Uses the skill on a place; zero means straight ahead.</summary>
    public virtual void OnUse(Vector3 ownerPos, Vector3 targetPos)
    {
        if (IsClient) return;
        if (targetPos == Vector3.Zero) Hero.FaceAhead();
        else Hero.Face(targetPos - ownerPos);
        OnSpendManaAndStartCooldown();
    }

    /// <summary>Uses the skill on somebody.</summary>
    public virtual void OnUse(SceneObject targetTransform)
    {
        if (IsClient) return;
        Hero.Face(targetTransform.Position - owner.Object.Position);
        OnSpendManaAndStartCooldown();
    }

    public virtual void OnSpendManaAndStartCooldown()
    {
        owner.Mana -= manaUse;
        StartCooldown();
    }

    /// <summary>Ticks that a full cooldown takes at least.</summary>
    protected virtual int LeastCooldown => 0;

    /// <summary>The ticks that a cooldown takes for this hero now.</summary>
    public int GetCalculatedCooldown()
    {
        isSendCooldownToClient = false;
        cooldown = Math.Max(cooldown, LeastCooldown);
        return (int)MathF.Round(cooldown * (100 - owner.GetCalculatedStats(StatsType.cooldown)) / 100);
    }

    /// <summary>Reports the use, once, when its effect is done.</summary>
    public virtual void AfterUse()
    {
        if (!isActive) return;
        isActive = false;
        ReportHits();
    }

    /// <summary>Uses an item's skill, after its effect.</summary>
    public virtual void AfterUseBySkillItem()
    {
        if (!isActive) return;
        owner.Mana -= manaUse;
        StartCooldown();
        AfterUse();
    }

    public virtual void SetActiveSkill() => isActive = true;

    /// <summary>One tick of a running casting.</summary>
    public virtual void UpdateCasting() { }

    /// <summary>One tick of a running cooldown. Its first one tells the clients.</summary>
    public virtual void UpdateCooldown()
    {
        if (Hero.Slot(skillIndex) is { } slot) slot.cooldownTick = cooldownTick;
        if (!isSendCooldownToClient)
        {
            Player?.RpcSetSkillCooldown(skillType, skillLevel, cooldownTick);
            Player?.RpcTriggerOnSkillUsage(skillType);
            isSendCooldownToClient = true;
        }
        if (--cooldownTick < 0) ResetCooldown();
    }

    public bool IsReady => cooldownTick < 1;

    /// <summary>Resets a cooldown in its last tick, which would else swallow the use.</summary>
    public void EndLastTick()
    {
        if (IsReady && !isActive) ResetCooldown();
    }

    /// <summary>Shows the player for how long a second press is open; 0 closes it.</summary>
    protected void SetStateCooldown(int ticks)
    {
        stateCooldownTick = ticks;
        Player?.RpcSetSkillStateCooldown(Hero.skill1.stateCooldownTick, Hero.skill2.stateCooldownTick);
    }

    /// <summary>Locks or frees the skill's button, whatever mana and cooldown say.</summary>
    public void SetUsable(bool isUsable) => Player?.TargetSendCanTruelyUseSkill(null, skillIndex, isUsable);

    /// <summary>Ends the cooldown at once.</summary>
    public void ResetCooldown()
    {
        isActive = true;
        cooldownTick = 0;
        Player?.RpcSetSkillCooldown(skillType, skillLevel, 0);
        owner.appliedCooldownSkill.Remove(this);
        onAfterCooldownCallback.Invoke();
    }

    protected void StartCooldown()
    {
        cooldownTick = GetCalculatedCooldown();
        owner.AddSkillCooldown(this);
    }

    void StraightenAim()
    {
        if (Hero.AimVolumeOf(skillType) is { } volume) volume.LocalRotation = Quaternion.Identity;
    }
}
