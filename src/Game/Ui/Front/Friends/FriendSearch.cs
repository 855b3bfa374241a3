/*
 * Asks the backend for the entered name and lists the matches without the player himself. A reply
 * sets HasResults and Clear resets it; the friends' panel reads it to hide its own list meanwhile.
 * The panel also drives Update, which keeps the buttons of the rows in step with the menu's friend
 * state.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui.Front;

/// <summary>Finds a player by his exact name. Its results take the friend list's place until the field is emptied.</summary>
sealed class FriendSearch : View
{
    readonly LatestLoad load = new();
    readonly TextInput searchInput = null!;
    readonly Widget results = null!;
    readonly Rows<FindFriendStructure, ListedPlayer> found = null!;
    readonly ListNote note = null!;

    public bool HasResults => results.IsShown;

    public void Clear()
    {
        // Otherwise a reply still on its way could bring the results back after the field was
        // emptied.
        load.Stop();
        (searchInput.Value, results.IsShown) = ("", false);
    }

    public void Update()
    {
        for (var i = 0; i < found.Count; i++) found[i].Update();
    }

    protected override void OnBound()
    {
        searchInput.Submitted.Add(_ => OnSearchFriend());
        searchInput.Changed.Add(text =>
        {
            if (text == "") Clear();
        });
    }

    void OnSearchFriend()
    {
        // A name of blanks only starts no search and leaves the earlier results as they are.
        if (searchInput.Value.Trim() is not { Length: > 0 } name) return;
        load.Start(TideholdBackEndManager.instance!.ListPlayerByUsername(name, reply =>
        {
            var profiles = reply.profiles ?? [];
            found.Show(profiles.Where(static profile => !OwnPlayer.Is(profile.userID)).Select(static profile => new ListedPlayer(profile)));
            // profiles still counts the player himself: if he is the one match, found is 0 and
            // profiles 1, which gives "That is you."
            note.Show(found.Count > 0 ? null : profiles.Count > 0 ? "That is you." : "Nobody has this name.");
            results.IsShown = true;
        }, ErrorNotification.Tell));
    }

    sealed class FindFriendStructure : PlayerRow<ListedPlayer>
    {
        readonly Widget addFriendButton = null!, alreadyAdded = null!;
        readonly Text alreadyAddedText = null!;

        static BtnControllerMainMenu Menu => BtnControllerMainMenu.instance!;

        public void Update()
        {
            // Read anew on each update, so the row changes after a request or an acceptance
            // without being told.
            addFriendButton.IsShown = Menu.CanAddFriend(Value.UserID);
            alreadyAdded.IsShown = !addFriendButton.IsShown;
            alreadyAddedText.Value = Menu.friendListIDs.Contains(Value.UserID) ? "Friend" : "Asked";
        }

        void OnAddFriend() => Menu.AddFriend(Value.UserID);
    }
}
