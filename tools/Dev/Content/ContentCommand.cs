/*
 * Checks the content in two rounds, which gather their findings in the Errors of one shared
 * ContentFolder. ReadAll comes first and loads the data files, then compares them with each other.
 * Only if that finds nothing are the screens opened and unused or missing names and files looked
 * for. All findings go to the error output, and the exit code is 0 without any, otherwise 1.
 */
using Tidehold.Client.Models;
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Sound;
using Tidehold.Engine.Widgets;
using Tidehold.Game;
using Tidehold.Game.Catalogue;
using Tidehold.Game.Simulation.Maps;
using Tidehold.Samples;

namespace Tidehold.Dev.Content;

/// <summary><c>content</c>: reads every data file and tells all mistakes in them.</summary>
static class ContentCommand
{
    public static int Run()
    {
        var content = ContentFolder.Find();
        ReadAll(content);
        // The second round loads the same data again and builds screens from it, so mistakes
        // already found would only bring up others that follow from them.
        if (content.Errors.Count == 0)
        {
            OpenScreens(content);
            WidgetNames.Check(content);
            PictureNames.Check(content, new PictureKeys(content), new GameCatalogue(content));
            var sounds = SoundCatalogue.Load(content, EffectCatalogue.Load(content));
            SoundNames.Check(content, sounds);
            // This goes by the files that have been read so far, so it has to stay behind every
            // check that loads content; any file read later would be reported as unread.
            UnreadFiles.Check(content, sounds);
        }
        foreach (var error in content.Errors) Console.Error.WriteLine(error);
        Console.WriteLine(content.Errors.Count == 0 ? "The content is sound." : $"The content has {content.Errors.Count} mistakes.");
        return content.Errors.Count == 0 ? 0 : 1;
    }

    /// <summary>Opens every screen by its class, which finds the names of widgets and methods that the two don't share.</summary>
    static void OpenScreens(ContentFolder content)
    {
        var (data, store) = (new GameData(content), new ScreenStore(content));
        // Many samples open the same screens.
        var reported = new HashSet<string>();
        foreach (var sample in Sample.All)
        {
            using var peer = new Peer(sample.Name, log: new Log(sample.Name, (level, text) =>
            {
                // Some mistakes are only logged and others are thrown; both ways lead to Report.
                if (level == LogLevel.Error) Report(text);
            }));
            // Just the two kinds of exception named below count as mistakes in the content. Any
            // other ends the whole command.
            try
            {
                sample.Show(new SampleStage(peer, data, store));
                // One frame in which no time passes also brings out mistakes that opening alone
                // doesn't.
                peer.Frame(0);
            }
            catch (Exception e) when (e is InvalidDataException or NullReferenceException)
            {
                Report(e.Message);
            }

            void Report(string text)
            {
                // The text is cut at the first line of a stack trace, so the same mistake reached
                // by different ways is equal and is reported once, under the first sample that
                // meets it.
                var withoutStack = string.Join('\n', text.Split('\n').TakeWhile(static line => !line.TrimStart().StartsWith("at ", StringComparison.Ordinal)));
                if (reported.Add(withoutStack)) content.Report("screens", sample.Name, withoutStack);
            }
        }
    }

    /// <summary>Every reader of data files takes its turn here.</summary>
    static void ReadAll(ContentFolder content)
    {
        var catalogue = new GameCatalogue(content);
        HeroTemplates.Check(content, catalogue);
        var units = new UnitCatalogue(content);
        var pictures = new ScreenStore(content).Pictures;
        var effects = EffectCatalogue.Load(content);
        units.CheckEffects(content, effects);
        units.CheckSounds(content, SoundCatalogue.Load(content, effects));
        var models = new ModelLibrary(content);
        // The map itself isn't needed here; reading it is the check.
        _ = BattleMap.Read(content);

        // From here on the files are held against each other, with what was loaded above: a model
        // for each unit, a unit of the same name for each hero, and pictures for heroes and items.
        foreach (var unit in units.All)
            if (models.Find(unit.Model) == null) content.Report("units", unit.Name, $"there is no model '{unit.Model}'");
        foreach (var hero in catalogue.Heroes)
            if (units.All.All(unit => unit.Name != hero.TargetName)) content.Report("heroes", hero.TargetName, "has no numbers in units");
        foreach (var hero in catalogue.Heroes.Select(AllTargetUI.From))
            foreach (var picture in new[] { hero.targetBackground, hero.targetPassiveSkill, hero.targetSkill1, hero.targetSkill2, hero.targetSkillUltimate })
                if (!pictures.Has(picture!)) content.Report("heroes", hero.targetName, $"there is no picture '{picture}'");
        foreach (var item in catalogue.Items)
            if (!pictures.Has(item.Picture())) content.Report("items", item.ItemSku, $"there is no picture '{item.Picture()}'");
    }
}
