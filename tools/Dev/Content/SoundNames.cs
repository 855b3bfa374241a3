using Tidehold.Engine.Content;
using Tidehold.Engine.Sound;
using Tidehold.Game.Catalogue;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Dev.Content;

/// <summary>Finds sounds that the game plays but content lacks: playing one is just silent.</summary>
static class SoundNames
{
    public static void Check(ContentFolder content, SoundCatalogue sounds)
    {
        IEnumerable<string> played =
        [
            .. UsedNames.InPrograms().Where(static name => name.Contains("SFX/") && !name.EndsWith('/') || name.StartsWith("Tidehold_")),
            .. BtnControllerInGame.SignalSounds, .. NotificationManager.Sounds,
            .. new GameCatalogue(content).Heroes.Select(static hero => AllTargetUI.From(hero).targetSelectedSound!),
        ];
        // Some constants begin with the folder already.
        foreach (var name in played.Distinct())
            if (sounds.Find(name) == null && sounds.Find(WorldSounds.Folder + name) == null) content.Report(SoundCatalogue.Index, $"sounds.{name}", "is missing, though the game plays it");
    }
}
