using System.Numerics;
using Tidehold.Engine;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Ui.Match;

// What heroes' controllers ask of the interface. Whoever makes a part takes its line away here.

public sealed partial class BtnControllerInGame
{
    public HeroBase? hero;
    public int matchTimerTick, blockSkillDurationTick;
    public bool onSelectedItem, canLockJungle, noFuriosment;

    public void GetPlayerItem(List<string> items) { }
    public void OnSetSpellSelected(string name) { }
    public void ChangeFuriosmentPic(string name) { }
    public void OnSetSkillUI(string heroName) { }
    public void OnSetCanTruelyUseSkill(int skillIndex, bool canUse) { }
    public void OnSetSkill1Level(int level) { }
    public void OnSetSkill2Level(int level) { }
    public void OnSetSkillUltimateLevel(int level) { }
    public void OnSetSkillCooldown(BaseSkill.SkillType type, int level, int ticks) { }
    public void OnSetSpellCooldown(int heal, int selected) { }
    public void OnSetSkillStateCooldown(int skill1, int skill2) { }
    public void OnSetCastingDuration(int ticks) { }
    public void OnSetItemCooldown(int ticks) { }
    public void OnHeroLevelUp(int level, bool skill1, bool skill2, bool ultimate) { }
    public void SetRespawnCountdown(int ticks) { }
    public void SetHeroStats(BasicStats normal, BasicStats addition, BasicStats multiplier) { }
    public void SetKillDeathAssist(int kill, int dead, int assist) { }
    public void SetOverallKill(int team, int opponents) { }
    public void SetIsKnownJungleKeep(string key, bool isKnown, int respawnTick) { }
    public void SetMinimapWithFraction(Fraction fraction) { }
    public void OnSetTextAlert(string text) { }
    public void SetTargetedUI(LivingEntity? target) { }
    public void SetEndGame() { }
}

public sealed class UISkillAndSpell : Component
{
    public static UISkillAndSpell? instance => Peer.Current.Find<UISkillAndSpell>();
    public void SetActiveSkill(int index, bool isActive) { }
    public void SetTriggerOnUseSkill(BaseSkill.SkillType type) { }
}

public sealed class HeroInfoManager : Component
{
    public static HeroInfoManager? instance => Peer.Current.Find<HeroInfoManager>();
    public void OnStartCountHero(bool isLastTime) { }
}

public sealed class MiniMapDetectObject : Component
{
    public static MiniMapDetectObject? instance => Peer.Current.Find<MiniMapDetectObject>();
    public void OnStartDetectHero() { }
}

public sealed class HidePlayerControllerInput : Component
{
    public static HidePlayerControllerInput? instance => Peer.Current.Find<HidePlayerControllerInput>();
    public void OnShowObject(bool isActive) { }
}

public static class InputJoystickTidehold
{
    public static Vector2 GetAxis(string name) => Vector2.Zero;
}

public sealed class AttackIndicatorDisplayer : Component
{
    public LivingEntity? targetEntity;
    public static AttackIndicatorDisplayer? Create(HeroBase hero) => null;
    public void SetCurrentTargetEntity(LivingEntity? target) => targetEntity = target;
}

public sealed class CameraController : Component
{
    public bool isOverridingBySkill, isZoomOut, isZoomIn;
    public SceneObject? target;
    public Fraction fraction;
    public static CameraController? instance => Peer.Current.Find<CameraController>();
    public IEnumerator<Wait> CameraZoomOut(float multiPosY, float multiPosZ) { yield break; }
    public IEnumerator<Wait> ExitCameraZoomOut() { yield break; }
}
