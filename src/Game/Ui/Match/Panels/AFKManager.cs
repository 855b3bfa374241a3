using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui.Match;

/// <summary>Tells a player who has pressed nothing for two minutes that his team is waiting.</summary>
public sealed class AFKManager() : MatchPanel("match/idle"), IUpdated
{
    /// <summary>Null while nobody is watched.</summary>
    double? timeLastCheck;
    bool isRecorded, isPosted;

    public static AFKManager? instance => Peer.Current.Find<AFKManager>();

    /// <summary>Raised once for each time that the player is idle.</summary>
    public Callbacks onAFKRecordCallback { get; } = new();

    public void StartCountAFK() => (timeLastCheck, isRecorded) = (Peer.Clock.Now, false);

    public void StopCountAFK()
    {
        timeLastCheck = null;
        Close();
    }

    public void Update()
    {
        if (timeLastCheck == null) return;
        if (!isRecorded && Peer.Clock.Now >= timeLastCheck + ConstantParameter.afkTimeSec) Record();
        if (!Input.Current.IsAny) return;
        StartCountAFK();
        Close();
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        base.OnCreated();
    }

    void Record()
    {
        isRecorded = true;
        onAFKRecordCallback.Invoke();
        Open();
        // The server has no session of the player, so the record is posted from here.
        if (!isPosted && IMatchSession.Current is { } session) Run(session.RecordAFK());
        isPosted = true;
    }
}
