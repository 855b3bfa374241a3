/*
 * Makes a gallery subject of each effect in the catalogue. Nothing is built until a subject is set
 * up; then Show chooses the units, adds an EffectExhibit to play the effect, sets the moments and
 * length, and lets EffectFrame aim the camera.
 */
using Tidehold.Engine.Effects;
using Tidehold.Engine.Views;

namespace Tidehold.Dev.Gallery;

/// <summary>Every effect where the game puts it: on its hero, on whoever it hits, on the ground.</summary>
static class EffectSubjects
{
    /// <summary>Units look across the screen and a little towards the player.</summary>
    const float Yaw = 122;

    static readonly Vector3 beamTarget = new(4.6f, 0, 1.2f);

    public static void AddTo(Gallery gallery, EffectCatalogue effects)
    {
        // Only the part behind the last slash becomes the name, and Gallery.Add throws if two are
        // equal, even if they differ in case.
        foreach (var effect in effects.All)
            gallery.Add(effect.Name.Split('/')[^1], $"effects/{effect.Group}", stage => Show(stage, effect));
    }

    static void Show(GalleryStage stage, EffectRecipe effect)
    {
        var hero = effect.Place is EffectPlace.Nexus or EffectPlace.Orb ? "nexus" : effect.Show.Unit;
        // The second unit is always another model than the first.
        var other = hero == "Derade" ? "Tazia" : "Derade";
        var unit = StandsOnOther(effect)
            ? stage.Show(other, Vector3.Zero, effect.Show.Pose, Yaw, ViewSide.Enemy)
            : stage.Show(hero, Vector3.Zero, effect.Show.Pose, Yaw, effect.Name.EndsWith("_Red") ? ViewSide.Enemy : ViewSide.Own);
        SceneObject? target = null;
        if (effect.Place == EffectPlace.Beam)
        {
            target = stage.Show(other, beamTarget, yaw: -70, side: ViewSide.Enemy).Object;
            // The unit stands at zero, so the target's position is also the direction to it.
            unit.Object.Forward = beamTarget;
        }
        stage.Peer.Run(() => unit.Object.Add(new EffectExhibit(effect, unit, target)));
        stage.Moments = effect.Show.Moments;
        // A shot is shown for 0.5 seconds, less than the 0.75 after which EffectExhibit takes it
        // away.
        stage.Length = effect.Place == EffectPlace.Shot ? 0.5f : effect.Stays ? 2.4f : Math.Min(effect.Life, effect.Length);
        EffectFrame.Aim(stage, effect, unit, target);
    }

    /// <summary>
    /// The listed places form one pattern, so OnThatUnit overrules them all.
    /// </summary>
    static bool StandsOnOther(EffectRecipe effect) => !effect.Show.OnThatUnit
        && effect.Place is EffectPlace.Hit or EffectPlace.Point or EffectPlace.Over or EffectPlace.Stun or EffectPlace.Foot;
}
