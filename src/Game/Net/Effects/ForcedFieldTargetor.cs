using Tidehold.Engine.Effects;
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Net;

/// <summary>Client: flies an effect between a hero and a point of the screen, pulls its particles along, and removes it at the end.</summary>
public sealed class ForcedFieldTargetor(SceneObject hero, Vector2 screenPoint, float seconds, bool isTowardsHero) : Component, ILateUpdated
{
    float flown;

    public void LateUpdate()
    {
        if (flown >= 1 || hero.IsRemoved || Peer.Find<CameraView>() is not { } camera || Screens.Current is not { } screens)
        {
            Object.Remove();
            return;
        }
        // Both ends anew in each frame: the camera, and with it the button, moves with the hero.
        var (chest, button) = (hero.Position + ConstantParameter.WorldOffsetUI(hero), camera.ToGround(screenPoint, screens.Size));
        var (from, to) = isTowardsHero ? (button, chest) : (chest, button);
        Object.Position = Vector3.Lerp(from, to, flown * flown);
        Object.GetInChildren<EffectView>()?.Pull = new EffectPull(to);
        flown += Peer.Clock.Delta / seconds;
    }
}
