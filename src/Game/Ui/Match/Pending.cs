using Tidehold.Engine;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Ui.Match;

// What heroes' controllers ask of the interface. Whoever makes a part takes its line away here.

public sealed partial class BtnControllerInGame
{
    public void SetHeroStats(BasicStats normal, BasicStats addition, BasicStats multiplier) { }
    public void SetTargetedUI(LivingEntity? target) { }
}

public sealed class HeroInfoManager : Component
{
    public static HeroInfoManager? instance => Peer.Current.Find<HeroInfoManager>();
    public void OnStartCountHero(bool isLastTime) { }
}

public sealed class AttackIndicatorDisplayer : Component
{
    public LivingEntity? targetEntity;
    public static AttackIndicatorDisplayer? Create(HeroBase hero) => null;
    public void SetCurrentTargetEntity(LivingEntity? target) => targetEntity = target;
}

public sealed class CameraController : Component
{
    public bool isOverridingBySkill, isZoomOut, isZoomIn, isOverridingByMiniMap, isOverridingByScrolling;
    public System.Numerics.Vector3 overridePoint, offsetRed, offsetBlue;
    public float multiplierOffset = 1;
    public System.Numerics.Vector3 GetCameraOffset() => default;
    public SceneObject? target;
    public Fraction fraction;
    public static CameraController? instance => Peer.Current.Find<CameraController>();
    public IEnumerator<Wait> CameraZoomOut(float multiPosY, float multiPosZ) { yield break; }
    public IEnumerator<Wait> ExitCameraZoomOut() { yield break; }
}
