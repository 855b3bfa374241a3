/*
 * Brings the menu into one state for each named sample, starting from a fresh stage. Simple
 * samples open the menu and call the handler that leads to a page; deeper ones build on another
 * sample and press a button in it, so Recipe runs Builds, then BuildEditor, then its own press.
 * States that come from outside, such as an invitation or a chat message, are made by raising the
 * back end's events with made-up data. Press finds buttons by their visible words, so a changed
 * label or a changed sample further up the chain affects all that build on it.
 */
using Tidehold.API;
using Tidehold.Game.Backend;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Ui.Front;
using Tidehold.Model;

namespace Tidehold.Samples.Front;

/// <summary>The menu's pages and windows beside the way to a match.</summary>
static class MenuSamples
{
    [Sample("front/profile")]
    public static void Profile(SampleStage stage) => SampleMenu.Open(stage).OnGoToPlayerProfile();

    [Sample("profile-history")]
    public static void History(SampleStage stage) => Press(stage, Profile, "Match history");

    [Sample("profile-honours")]
    public static void Honours(SampleStage stage) => Press(stage, Profile, "Honours");

    /// <summary>
    /// Needs a won match in the sample history, since the button is found by the word on it. If
    /// there are several, the first in the order of the widgets is opened.
    /// </summary>
    [Sample("front/match-details")]
    public static void MatchDetails(SampleStage stage) => Press(stage, History, "VICTORY");

    [Sample("match-details-values")]
    public static void HeroValues(SampleStage stage) => Press(stage, MatchDetails, "Hero values");

    [Sample("front/other-profile")]
    public static void OtherProfile(SampleStage stage) => SampleMenu.Open(stage).OnOpenOtherPlayerProfile(SampleBackend.Profile("Pip"));

    [Sample("front/profile-edit")]
    public static void ProfileEdit(SampleStage stage) => Press(stage, Profile, "Edit");

    /// <summary>
    /// The words are a name that the edit page shows on a button, so they have to agree with the
    /// sample profile.
    /// </summary>
    [Sample("front/profile-name")]
    public static void ProfileName(SampleStage stage) => Press(stage, ProfileEdit, "Marlin");

    [Sample("front/ranking")]
    public static void Ranking(SampleStage stage) => SampleMenu.Open(stage).OnClickRanking();

    [Sample("front/collection")]
    public static void Collection(SampleStage stage) => SampleMenu.Open(stage).OnGoToHero();

    [Sample("front/hero-detail")]
    public static void HeroDetail(SampleStage stage) => Press(stage, Collection, "Derade");

    [Sample("front/spells")]
    public static void Spells(SampleStage stage) => SampleMenu.Open(stage).OnGoToSpellBuild();

    /// <summary>
    /// Opens the page first, because the controller is looked up in the scene, and then chooses a
    /// hero. Suggestions and BuildEditor start from this hero's builds.
    /// </summary>
    [Sample("front/builds")]
    public static void Builds(SampleStage stage)
    {
        SampleMenu.Open(stage).OnGoToItemBuild();
        stage.Scene.Find<BtnControllerItemBuild>()!.OnClickHero(AssetManager.instance!.GetStoreEntity("Derade"));
    }

    [Sample("front/build-suggestions")]
    public static void Suggestions(SampleStage stage) => Press(stage, Builds, "Suggestions");

    /// <summary>
    /// Selects an item after opening the editor, so Recipe, which builds on this sample, has one to
    /// show. The item is looked up by its catalogue name.
    /// </summary>
    [Sample("front/build-editor")]
    public static void BuildEditor(SampleStage stage)
    {
        Press(stage, Builds, "Edit items");
        stage.Scene.Find<BtnItemBuildEditManager>()!.SelectItemUI(ItemCatalogue.instance["Amulet Force"]);
    }

    [Sample("build-recipe")]
    public static void Recipe(SampleStage stage) => Press(stage, BuildEditor, "Recipe");

    /// <summary>
    /// Relies on Builds having chosen Derade, whose name is then on the button pressed here.
    /// </summary>
    [Sample("front/build-heroes")]
    public static void BuildHeroes(SampleStage stage) => Press(stage, BuildEditor, "Derade");

    [Sample("front/friends")]
    public static void Friends(SampleStage stage) => SampleMenu.Open(stage).OnClickSeeFriend();

    /// <summary>
    /// Goes straight to the chat's manager in the open menu's scene, with no button on the way.
    /// </summary>
    [Sample("front/private-chat")]
    public static void PrivateChat(SampleStage stage)
    {
        SampleMenu.Open(stage);
        stage.Scene.Find<PrivateChatManager>()!.OnOpenPrivateChat(SampleBackend.Profile("Tarn"));
    }

    /// <summary>
    /// The menu is opened before the event is raised, as a listener that joins later would miss it.
    /// The ticket's user and the inviting profile carry the same name, and the invitation takes its
    /// id from the ticket.
    /// </summary>
    [Sample("front/invitation")]
    public static void Invitation(SampleStage stage)
    {
        SampleMenu.Open(stage);
        var pool = new MMTicketPooling { id = "482113907", userIDs = ["Tarn"], gameMode = TeamMode.Team.GameMode() };
        TideholdBackEndManager.instance!.onInvited.Invoke(new InvitationData(pool.id, pool, [SampleBackend.Profile("Tarn")]));
    }

    /// <summary>
    /// One state serves two sample names, so a change here shows in both. It starts from the lobby
    /// of RoadSamples, and the messages arrive in the order of the array.
    /// </summary>
    [Sample("front/invite-list"), Sample("front/lobby-chat")]
    public static void LobbyChat(SampleStage stage)
    {
        RoadSamples.Lobby(stage);
        foreach (var (sender, text) in new[] { ("Sola", "mid is mine today"), ("Pip", "I bring the lantern") })
            TideholdBackEndManager.instance!.onReceivedMsgCallback.Invoke(new MessagePackage { Channel = MessageChannel.Lobby, LobbyID = "", Sender = sender, Message = text });
    }

    /// <summary>
    /// The two messages cover opposite states: one unread that runs out in an hour (3600 seconds),
    /// one read and expired.
    /// </summary>
    [Sample("front/inbox")]
    public static void Inbox(SampleStage stage)
    {
        SampleMenu.Open(stage).OnClickMessage();
        var inbox = stage.Scene.Find<MessageManager>()!;
        inbox.OnCreateSystemMessage(new InboxMessage(
            "Welcome to Tidehold", "The tide is out. Come in.", "Your heroes, builds and friends are kept under this account.", expireIn_Sec: 3600, rewardCode: "welcome"));
        inbox.OnCreateSystemMessage(new InboxMessage(
            "Short pause tonight", "No new matches from 3:00 to 3:30.", "We are looking after the servers.", isReaded: true, isExpire: true, rewardCode: "pause"));
    }

    /// <summary>
    /// The words are the title of the first message made in Inbox and must be changed together with
    /// it.
    /// </summary>
    [Sample("inbox-message")]
    public static void InboxMessage(SampleStage stage) => Press(stage, Inbox, "Welcome to Tidehold");

    [Sample("front/shell")]
    public static void Shop(SampleStage stage) => SampleMenu.Open(stage).OnGoToShop();

    [Sample("front/settings")]
    public static void Settings(SampleStage stage) => SampleMenu.Open(stage).OnGoToSetting();

    [Sample("menu-settings-control")]
    public static void Control(SampleStage stage) => Press(stage, Settings, "Control");

    [Sample("menu-settings-account")]
    public static void Account(SampleStage stage) => Press(stage, Settings, "Account");

    /// <summary>Opens another sample, then presses the front-most button that says these words.</summary>
    static void Press(SampleStage stage, Action<SampleStage> open, string words)
    {
        open(stage);
        // Tries the screens from the last opened to the first, and stops at the first match, so a
        // window wins over the page behind it. If no button says the words, First throws and the
        // sample fails instead of showing the wrong state.
        stage.Screens.Open.Reverse().Select(screen => Saying(screen, button: null)).First(found => found != null)!.Click();

        // Walks down the widgets and carries along the innermost button passed on the way. A
        // hidden widget ends its whole branch, so hidden buttons are never pressed. The text must
        // equal the words exactly; a match outside any button gives null, and the search goes on
        // with the next sibling.
        Button? Saying(Widget widget, Button? button) =>
            !widget.IsShown ? null
            : widget is Text text ? text.Value == words ? button : null
            : widget.Children.Select(child => Saying(child, widget as Button ?? button)).FirstOrDefault(found => found != null);
    }
}
