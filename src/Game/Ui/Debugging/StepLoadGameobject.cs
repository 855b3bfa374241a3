namespace Tidehold.Game.Ui;

/// <summary>A debugging aid for a map: five fingers hide its objects one by one, six show them again.</summary>
public sealed class StepLoadGameobject : Component, IUpdated
{
    const int FingersToHide = 5, FingersToShow = 6;
    const float SecondsBetweenObjects = 0.004f;

    public List<SceneObject> allChilds { get; init; } = [];

    /// <summary>On a client it is moved into the active scene.</summary>
    public SceneObject? mapHolder { get; init; }

    public bool isloading { get; private set; }

    public void Update()
    {
        if (isloading) return;
        var fingers = Input.Current.Pointers.Count(static pointer => pointer is { Id: > 0, IsDown: true });
        if (fingers == FingersToHide) Run(HideGameScene());
        else if (fingers == FingersToShow) Run(LoadGameScene());
    }

    public IEnumerator<Wait> HideGameScene() => Pass(isShown: false);

    public IEnumerator<Wait> LoadGameScene() => Pass(isShown: true);

    protected override void OnStart()
    {
        if (Peer.Find<TideholdNetworkManager>() is { isClient: true }) mapHolder?.MoveTo(Peer.Scenes.Active);
    }

    IEnumerator<Wait> Pass(bool isShown)
    {
        isloading = true;
        foreach (var child in allChilds)
        {
            child.Live()?.IsShown = isShown;
            yield return Wait.Seconds(SecondsBetweenObjects);
        }
        isloading = false;
    }
}
