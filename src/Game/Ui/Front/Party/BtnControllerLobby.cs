using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The party's page: its members, and what its leader may do with them. The facade holds the party; this shows it.</summary>
public sealed partial class BtnControllerLobby() : MenuPage("front/lobby"), IUpdated
{
    const string IDPrefix = "ID: ";
    const double SecondsBetweenLooks = 5;

    readonly MemberSlot ownSlot = null!;

    /// <summary>From the middle outwards: Duo has the first two.</summary>
    readonly List<MemberSlot> remoteSlot = null!;

    readonly Text modeName = null!, gameLobbyID = null!;
    Routine? fetchingMembers;
    string shownPoolID = "";
    double lookAgainAt;

    public static BtnControllerLobby? instance => Peer.Current.Find<BtnControllerLobby>();

    public TeamMode currentTeamMode { get; private set; }

    /// <summary>The user ids of the party, the player's own first.</summary>
    public List<string> partyMembers { get; } = [];

    public override bool HasMenuBar => true;

    bool IsLeader => Backend.CurrentPoolingID != "" && OwnPlayer.Is(Backend.CurrentPoolingLeaderID);

    /// <param name="isCreator">Makes a new party first; otherwise the player has joined one.</param>
    public void SelectMode(TeamMode tm, bool isCreator)
    {
        if (!isCreator)
        {
            ShowParty(tm);
            return;
        }
        LoadingWaitingCanvas.ShowLoading("");
        Backend.CreatePartyPool(
            tm.GameMode(),
            static _ => LoadingWaitingCanvas.HideLoading(),
            static reason =>
            {
                LoadingWaitingCanvas.HideLoading();
                ErrorNotification.Tell(reason);
            });
    }

    public void ShowLobbyID(string lobbyID) => gameLobbyID.Value = IDPrefix + Text.Plain(lobbyID);

    /// <summary>Asks first if there are others. The page closes at once, whether or not the backend answers.</summary>
    public void QuitLobby()
    {
        if (partyMembers.Count > 1) ErrorNotification.Ask("Leave your party?", "Leave", "Stay", Leave);
        else Leave();

        void Leave()
        {
            UiSound.Play(ConstantParameter.SFX_Back);
            Backend.Run(Backend.LeaveLobby(ErrorNotification.Tell));
            OnPartyEnded();
        }
    }

    public void CopyRoomIDToClipboard()
    {
        Input.Current.WriteClipboard(gameLobbyID.Value[IDPrefix.Length..]);
        ErrorNotification.Tell("Copied lobby id to clipboard.");
    }

    /// <summary>Gives a member the first free slot.</summary>
    public void OnUserJoinedToParty(TDHUserProfile profile)
    {
        if (profile.userID == null || partyMembers.Count == 0 || partyMembers.Contains(profile.userID)) return;
        partyMembers.Add(profile.userID);
        remoteSlot.Find(static slot => slot is { IsShown: true, Value: null })?.Fill(profile);
    }

    public void OnUserLeavedParty(string userID)
    {
        partyMembers.Remove(userID);
        SlotOf(userID)?.Fill(null);
    }

    /// <summary>Makes the slots agree with a list of the party's members.</summary>
    public void SetLobbyPlayers(IReadOnlyList<string> playersID)
    {
        if (partyMembers.Count == 0) return;
        foreach (var gone in partyMembers.Except(playersID).Where(static id => !OwnPlayer.Is(id)).ToList()) OnUserLeavedParty(gone);
        if (fetchingMembers is { HasEnded: false }) return;
        // Whoever is new at once, and all of them now and then: they may change their names and icons.
        var looksAtAll = Peer.Clock.Now >= lookAgainAt;
        if (looksAtAll) lookAgainAt = Peer.Clock.Now + SecondsBetweenLooks;
        fetchingMembers = Run(FetchMembers([.. playersID.Where(id => looksAtAll ? !OwnPlayer.Is(id) : !partyMembers.Contains(id))]));
    }

    /// <summary>Null for somebody who has no slot.</summary>
    public TDHUserProfile? ProfileOf(string userID) => OwnPlayer.Is(userID) ? ownSlot.Value : SlotOf(userID)?.Value;

    public void Update()
    {
        if (partyMembers.Count == 0) return;
        var canLead = IsLeader && Backend.CurrentTicketID == "";
        ownSlot.Refresh(Backend.CurrentPoolingLeaderID, canLead);
        foreach (var slot in remoteSlot) slot.Refresh(Backend.CurrentPoolingLeaderID, canLead);
        RefreshSearch();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Peer.Install(this);
        Listen(Backend.onUserJoined, OnUserJoinedToParty);
        Listen(Backend.onUserLeft, OnUserLeavedParty);
        Listen(Backend.onPoolPolled, Follow);
        Listen(Backend.onPartyEnded, OnPartyEnded);
        Listen(Backend.onKicked, OnSelfUserKickedByLeader);
        Listen(TideholdBackEndManager.onProfileUpdate, () => ownSlot.Fill(TideholdBackEndManager.myUserProfile));
        FollowSearch();
    }

    /// <summary>Opens for a party that doesn't show yet, however the player came into it.</summary>
    void Follow(MMTicketPooling pool)
    {
        if (partyMembers.Count == 0 || shownPoolID != pool.id) SelectMode(TeamModes.Of(pool.gameMode), isCreator: false);
        SetLobbyPlayers(pool.userIDs ?? []);
    }

    void ShowParty(TeamMode mode)
    {
        currentTeamMode = mode;
        modeName.Value = mode.ToString();
        ShowLobbyID(shownPoolID = Backend.CurrentPoolingID);
        partyMembers.Clear();
        partyMembers.Add(OwnPlayer.ID);
        ownSlot.Fill(TideholdBackEndManager.myUserProfile);
        for (var i = 0; i < remoteSlot.Count; i++)
        {
            remoteSlot[i].Fill(null);
            remoteSlot[i].IsShown = i < mode.Size() - 1;
        }
        // Back leads to the modes, however the player came here.
        BtnControllerMainMenu.instance!.Open();
        BtnControllerRankModeSelection.instance!.Open();
        Open();
        SetFindingPanelOn(Backend.CurrentTicketID != "");
        Update();
    }

    IEnumerator<Wait> FetchMembers(string[] userIDs)
    {
        var (poolID, known) = (Backend.CurrentPoolingID, partyMembers.ToArray());
        foreach (var userID in userIDs)
            yield return Wait.For(Backend.GetProfileOf(userID, profile =>
            {
                if (poolID != Backend.CurrentPoolingID) return;
                // Who was there before may have left meanwhile.
                if (known.Contains(userID)) SlotOf(userID)?.Fill(profile);
                else OnUserJoinedToParty(profile);
            }));
    }

    void OnPartyEnded()
    {
        partyMembers.Clear();
        ErrorNotification.Instance?.WithdrawQuestion();
        Close();
    }

    static void OnSelfUserKickedByLeader()
    {
        if (MissedNews.IsAway) return;
        BtnControllerMainMenu.instance!.Open();
        ErrorNotification.Tell("You have been kicked from the lobby.");
    }

    MemberSlot? SlotOf(string userID) => remoteSlot.Find(slot => slot.Value?.userID == userID);

    void SeeProfile(TDHUserProfile member)
    {
        if (OwnPlayer.Is(member.userID)) BtnControllerMainMenu.instance!.OnGoToPlayerProfile();
        else BtnControllerMainMenu.instance!.OnOpenOtherPlayerProfile(member);
    }

    void ExplainInviting() => FloatingNotice.Show("Invite a friend from the list on the right, or tell them the ID above.", FloatingNotice.SecondsForASentence);

    void AddFriend(TDHUserProfile member) => BtnControllerMainMenu.instance!.AddFriend(member.userID!);

    void Kick(TDHUserProfile member) => Run(Backend.KickPlayerInLobby(member.userID!));

    void OnChangeLeader(TDHUserProfile member) => Run(Backend.ChangeLobbyLeader(member.userID!));
}
