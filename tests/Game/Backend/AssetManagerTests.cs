/*
 * Checks how AssetManager delivers templates and what it tells the loading screen. Start puts a
 * LoadingScreen and the manager into a peer's active scene, with either LocalAssets, whose content
 * is there at once, or SlowDelivery, whose download ends when the test says so. Frames must pass
 * for the manager to notice a download's end.
 */
using Tidehold.Game.Backend.Assets;

namespace Tidehold.Game.Tests.Backend;

public sealed class AssetManagerTests : IDisposable
{
    readonly TestLog log = new("test");
    readonly Peer peer;

    public AssetManagerTests() => peer = new Peer("test", log: log.Log);

    public void Dispose() => peer.Dispose();

    AssetManager Start(IAssetDelivery delivery, params string[] paths) => peer.Run(() =>
    {
        // Made before the manager, so that an ILoadingScreen is installed by the time the manager
        // starts.
        peer.Scenes.Active.Create("screen", made => made.Add<LoadingScreen>());
        return peer.Scenes.Active.Create("assets", made => made.Add(new AssetManager(delivery, new AssetLists { paths = paths })))
            .Get<AssetManager>()!;
    });

    sealed class LoadingScreen : Component, ILoadingScreen
    {
        public List<string> Texts { get; } = [];
        public float AssetPercentage { get; set; }
        /// <summary>
        /// Keeps each text it is given, so a test can read the whole course and not just the last
        /// state.
        /// </summary>
        public string AssetText { set => Texts.Add(value); }
        protected override void OnCreated() => Peer.Install<ILoadingScreen>(this);
    }

    [Fact]
    public void Local_content_is_there_at_once_and_copies_hang_at_their_own_offset()
    {
        var assets = Start(new LocalAssets().Add("Bubble", new Template("Bubble", made => made.LocalPosition = Vector3.UnitY)), "Bubble");
        Assert.True(assets.isPlayable && assets.isCompletelyInitialized);

        peer.Run(() =>
        {
            var crab = peer.Scenes.Active.Create("crab");
            crab.Position = new Vector3(5, 0, 0);
            var bubble = assets.InstantiateFromPath("Bubble", crab)!;
            // The template's own offset (0, 1, 0) is added to the crab's (5, 0, 0).
            Assert.Equal(("Bubble", new Vector3(5, 1, 0)), (bubble.Name, bubble.Position));

            // Releasing an asset also removes the copies made from it.
            assets.ReleaseAsset("Bubble");
            Assert.True(bubble.IsRemoved);
        });
    }

    [Fact]
    public void A_missing_template_is_told_once_and_the_call_ends_there()
    {
        var assets = Start(new LocalAssets().Add("Foam", new Template("Foam", _ => { })), "Foam");
        peer.Run(() =>
        {
            Assert.Null(assets.InstantiateFromPath("Bubble"));
            Assert.Null(assets.InstantiateFromPath("Bubble"));
        });
        // Both calls return null, but only one error is logged for the same path.
        Assert.Single(log.Errors);
    }

    [Theory]
    [InlineData(null, "Downloading Label_UI asset completed.")]
    [InlineData("no space left", "Downloading Label_UI asset failed.")]
    public void A_download_tells_truly_how_it_ended(string? failure, string text)
    {
        var delivery = new SlowDelivery();
        var assets = Start(delivery);
        peer.Frame(0.05);
        Assert.False(assets.isPlayable);

        delivery.Running.Complete(failure);
        peer.Frame(0.05);
        peer.Frame(0.05);

        // A failed download also lets the game go on; only the text differs.
        Assert.True(assets.isPlayable);
        // The same text may be set on several frames, hence Distinct. The 50.00% comes from
        // SlowDelivery's Fraction of 0.5.
        Assert.Equal(["Downloading Label_UI asset... 50.00%", text], ((LoadingScreen)peer.Find<ILoadingScreen>()!).Texts.Distinct());
    }

    sealed class SlowDelivery : IAssetDelivery
    {
        public AssetLoad Running { get; } = new() { Fraction = 0.5f };
        /// <summary>
        /// Other labels have nothing to download, so only Label_UI shows up in the texts.
        /// </summary>
        public Task<long> DownloadSize(string label) => Task.FromResult(label == "Label_UI" ? 1000L : 0);
        public AssetLoad Download(string label) => Running;
        public AssetLoad Load(string address, Action<object> loaded) => throw new NotSupportedException();
        public void Release(AssetLoad load) { }
    }
}
