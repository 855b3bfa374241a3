using Tidehold.Client.Sound;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Sound;

namespace Tidehold.Client.Effects;

/// <summary>Plays the sounds of effects.</summary>
public sealed class EffectSounds(SoundCatalogue sounds, SoundPlayer player)
{
    /// <param name="before">Where the effect's clock stood before its last step.</param>
    public void Step(EffectView view, PlayingEffect effect, float before)
    {
        var cues = sounds.With(effect.Recipe.Name);
        for (var i = 0; i < cues.Count; i++)
            foreach (var at in cues[i].At)
                if (at >= before && at < effect.Time) player.PlayAt(cues[i].Clip, effect.Stance.Place, view.IsMine);
    }
}
