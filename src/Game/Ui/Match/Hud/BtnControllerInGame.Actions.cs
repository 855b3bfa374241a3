/*
 * Holds the callbacks through which the buttons reach the code that acts on them, without either
 * knowing the other. Each static property reads one from the ActionTable of the current Peer; the
 * button methods invoke it, and listeners add themselves to the same object. Skills, spells, the
 * item and miniBoss are invoked when their button is let go, the attacks at both press and
 * release, and the three commands only while canCallAlert is true.
 */
namespace Tidehold.Game.Ui.Match;

/// <summary>
/// The HUD's action table: the interface invokes these, the hero's controller adds what they do.
/// They last longer than one match's interface.
/// </summary>
public sealed partial class BtnControllerInGame
{
    /// <summary>
    /// Looked up on each access and not kept in a static field, so the callbacks are those of
    /// whichever Peer is current at that moment.
    /// </summary>
    static ActionTable Actions => Peer.Current.State<ActionTable>();

    /// <summary>
    /// An Up can come without its Down: PressAttack drops the press of a dead or blocked hero,
    /// while ReleaseAttack invokes regardless. Listeners have to bear that.
    /// </summary>
    public static Callbacks attackMinionBtnActionUp => Actions.attackMinionUp;
    public static Callbacks attackMinionBtnActionDown => Actions.attackMinionDown;
    public static Callbacks attackTowerBtnActionUp => Actions.attackTowerUp;
    public static Callbacks attackTowerBtnActionDown => Actions.attackTowerDown;
    public static Callbacks attackHeroBtnActionUp => Actions.attackHeroUp;
    public static Callbacks attackHeroBtnActionDown => Actions.attackHeroDown;
    public static Callbacks skill1BtnAction => Actions.skill1;
    public static Callbacks skill2BtnAction => Actions.skill2;
    public static Callbacks skillUltimateBtnAction => Actions.skillUltimate;
    public static Callbacks spellWarpBtnAction => Actions.spellWarp;
    public static Callbacks spellHealBtnAction => Actions.spellHeal;
    public static Callbacks spellSelectedBtnAction => Actions.spellSelected;
    public static Callbacks miniBossBtnAction => Actions.miniBoss;
    public static Callbacks itemBtnAction => Actions.item;
    public static Callbacks levelUpSkill1Action => Actions.levelUpSkill1;
    public static Callbacks levelUpSkill2Action => Actions.levelUpSkill2;
    public static Callbacks levelUpSkillUltimateAction => Actions.levelUpSkillUltimate;
    public static Callbacks attackCommandAction => Actions.attackCommand;
    public static Callbacks rallyCommandAction => Actions.rallyCommand;
    public static Callbacks retreatCommandAction => Actions.retreatCommand;

    /// <summary>It was the button's key that went down, not a pointer.</summary>
    public static Callbacks attackMinionKeyAction => Actions.attackMinionKey;
    public static Callbacks attackTowerKeyAction => Actions.attackTowerKey;
    public static Callbacks attackHeroKeyAction => Actions.attackHeroKey;

    /// <summary>The interface is set up and asks for what it shows.</summary>
    public static Callbacks OnStartConnected => Actions.startConnected;


    /// <summary>A suggestion was bought. (its place on the screen)</summary>
    public static Callbacks<Vector2> onPreOrderPurchased => Actions.preOrderPurchased;

    /// <summary>(item)</summary>
    public static Callbacks<string> purchaseItemBtnAction => Actions.purchaseItem;

    /// <inheritdoc cref="purchaseItemBtnAction"/>
    public static Callbacks<string> preorderItemBtnAction => Actions.preorderItem;

    /// <summary>(item and its refund in gold)</summary>
    public static Callbacks<(string ItemName, int Refund)> sellItemBtnAction => Actions.sellItem;

    /// <summary>
    /// Private, so other classes reach the callbacks through the properties above; a new action
    /// needs both a field here and a property there.
    /// </summary>
    sealed class ActionTable
    {
        /// <summary>
        /// Created with the table and readonly, so a Callbacks handed out once, as SetUpButtons
        /// does with BindKey, stays the one that the property returns for as long as the table
        /// lives.
        /// </summary>
        public readonly Callbacks
            attackMinionUp = new(), attackMinionDown = new(), attackTowerUp = new(), attackTowerDown = new(),
            attackHeroUp = new(), attackHeroDown = new(),
            attackMinionKey = new(), attackTowerKey = new(), attackHeroKey = new(),
            skill1 = new(), skill2 = new(), skillUltimate = new(),
            spellWarp = new(), spellHeal = new(), spellSelected = new(), miniBoss = new(), item = new(),
            levelUpSkill1 = new(), levelUpSkill2 = new(), levelUpSkillUltimate = new(),
            attackCommand = new(), rallyCommand = new(), retreatCommand = new(),
            startConnected = new();

        public readonly Callbacks<Vector2> preOrderPurchased = new();

        public readonly Callbacks<string> purchaseItem = new(), preorderItem = new();
        /// <summary>
        /// The property calls the two values ItemName and Refund; tuple names don't change the
        /// type, so the field can leave them out.
        /// </summary>
        public readonly Callbacks<(string, int)> sellItem = new();
    }
}
