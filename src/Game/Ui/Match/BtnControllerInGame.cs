using Tidehold.Engine;

namespace Tidehold.Game.Ui.Match;

/// <summary>The interface over a running match. It never speaks to the network: buttons go through the action table.</summary>
public sealed partial class BtnControllerInGame : Component
{
    /// <summary>The interface of the match that is shown; nothing on a server.</summary>
    public static BtnControllerInGame? instance => Peer.Current.Find<BtnControllerInGame>();

    /// <summary>Whether a skill, spell or item can be used now.</summary>
    public bool canUseSkill1, canUseSkill2, canUseUltimate, canUseSpellSelected, canUseItem, canUseMiniBoss;

    /// <summary>Whether its button is held, to aim.</summary>
    public bool onSelectedSkill1, onSelectedSkill2, onSelectedSkillUltimate, onSelectedSpellSeleted, onSelectedMiniboss;

    /// <summary>Letting go now casts nothing. Held buttons show it themselves.</summary>
    public bool onCancelSkill;

    protected override void OnCreated() => Peer.Install(this);
}
