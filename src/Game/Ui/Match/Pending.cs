using Tidehold.Engine;

namespace Tidehold.Game.Ui.Match;

// What heroes' controllers ask of the interface. Whoever makes a part takes its line away here.

public sealed class HeroInfoManager : Component
{
    public readonly List<HeroBase> allHeroes = [];
    public static HeroInfoManager? instance => Peer.Current.Find<HeroInfoManager>();
    public void OnStartCountHero(bool isLastTime) { }
}
