/*
 * Loads the player's own profile at each opening and stops the loading when the page is hidden.
 */
using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui.Front;

/// <summary>The page of the player's own profile.</summary>
public sealed class BtnControllerPlayerProfile() : MenuPage("front/profile")
{
    readonly ProfileView profile = null!;

    public override bool HasMenuBar => true;

    public void GoToProfileEditScene() => Scene.Find<BtControllerProfileEdit>()!.Open();

    public void RefreshProfile()
    {
        // Until the own profile has been fetched there is nothing to load, and the view stays as
        // it is.
        if (TideholdBackEndManager.myUserProfile is { } own) profile.Load(own);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // An update shows the new profile without calling Load; if there is no own profile, the
        // one in view is shown again.
        Listen(TideholdBackEndManager.onProfileUpdate, () => profile.Show(TideholdBackEndManager.myUserProfile ?? profile.Profile));
    }

    protected override void OnOpened() => RefreshProfile();

    protected override void OnHidden() => profile.StopLoading();
}
