/*
 * Builds the routines through which screens ask the backend for profiles, presence, friends and
 * play statistics; the caller has to run what it gets. Requests that report an error text go
 * through Route, which hands a successful reply on and cuts a failed one down to its reason. The
 * four profile updates share EditProfile, which on success replaces myUserProfile, raises
 * onProfileUpdate and only then calls back. UpdateMyUserPresence and RecordAFK pass no callback,
 * so their outcome stays unknown to the caller.
 */
using Tidehold.API;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>Profiles, presence, friends and statistics.</summary>
public sealed partial class TideholdBackEndManager
{
    const int TopHeroes = 3;

    /// <summary>
    /// Leaves myUserProfile as it is. A caller that wants the fetched profile to become the
    /// player's own must assign it and raise onProfileUpdate.
    /// </summary>
    public IEnumerator<Wait> GetUserProfile(Action<Service.GetMyProfileResponse>? successCallback, Action<string>? failCallback) =>
        apiService.GetMyProfile(Route(successCallback, failCallback));

    /// <summary>
    /// ShowOnline and Quit go through here. Quit clears the session token right after starting this
    /// routine, so the request must read the token in its first step.
    /// </summary>
    public IEnumerator<Wait> UpdateMyUserPresence(TDHUserPresenceType presenceType, string data) =>
        apiService.UpdateUserPresence(presenceType, data, callback: null);

    /// <summary>The callback gets a failed reply too.</summary>
    public IEnumerator<Wait> GetUserPresence(string userID, Action<Service.GetUserPresenceResponse>? callback) => apiService.GetUserPresence(userID, callback);

    /// <summary>
    /// Sends all three values at once, and only logs the outcome. ProfileChange takes the icon
    /// first, unlike this method's own parameters.
    /// </summary>
    public IEnumerator<Wait> UpdateProfile(string name, string customText, int iconIndex) =>
        EditProfile(new ProfileChange(iconIndex, name, customText), () => Peer.Log.Info("Update Success."), Peer.Log.Warning);

    /// <summary>
    /// Names just the one argument, so icon and name go out with ProfileChange's defaults.
    /// </summary>
    public IEnumerator<Wait> UpdateProfileCustomText(string customText, Action? successCallback, Action<string>? failCallback) =>
        EditProfile(new ProfileChange(customText: customText), successCallback, failCallback);

    public IEnumerator<Wait> UpdateProfileName(string name, Action? successCallback, Action<string>? failCallback) =>
        EditProfile(new ProfileChange(name: name), successCallback, failCallback);

    public IEnumerator<Wait> UpdateProfileIcon(int iconIndex, Action? successCallback = null, Action<string>? failCallback = null) =>
        EditProfile(new ProfileChange(icon: iconIndex), successCallback, failCallback);

    /// <summary>
    /// Wraps the one name in a batch request, so the callback gets the batch reply and has to look
    /// for the player in it.
    /// </summary>
    public IEnumerator<Wait> ListPlayerByUsername(string targetUsername, Action<Service.BatchGetUserProfileResponse>? successCallback, Action<string>? errorCallback) =>
        apiService.BatchGetUserProfileByUserNames([targetUsername], Route(successCallback, errorCallback));

    /// <summary>
    /// Reshapes the overall statistics into a TopThreeHeroPick. A successful reply must carry its
    /// overall part, as both loops read from it.
    /// </summary>
    public IEnumerator<Wait> GetTopThreeHeroPickOverview(string userID, Action<TopThreeHeroPick>? successCallback, Action<string>? failedCallback) =>
        apiService.GetMatchPlayUserStatOverall(userID, Route<Service.GetMatchPlayUserStatOverallResponse>(reply =>
        {
            var picks = new TopThreeHeroPick();
            for (var i = 0; i < TopHeroes; i++)
            {
                // A missing list and a list that is too short both give null here, so heroes ends
                // up with exactly three entries. With two pickings, the third entry has no hero
                // and a rate of 0.
                var picking = reply.overall!.top3HeroPickings?.ElementAtOrDefault(i);
                // The ratio below is read only when a hero was found, so a picking whose hero the
                // lookup doesn't know also counts as 0.
                var hero = GetHeroByID(picking?.summary?.heroID);
                picks.heroes.Add(new HeroPickRate(hero, hero == null ? 0 : picking!.ratio));
            }
            foreach (var picking in reply.overall!.heroClassPickings ?? [])
            {
                // Adds up instead of assigning, so a class listed twice, with 3 and 2 picks, ends
                // at 5. Classes without picks keep the 0 they start with.
                picks.classPickrates[picking.heroClass] = picks.classPickrates.GetValueOrDefault(picking.heroClass) + picking.count;
                // Grows with every count added above, so a class's share is its count divided by
                // this total, which is 0 for a player without picks.
                picks.totalClassPick += picking.count;
            }
            successCallback?.Invoke(picks);
        }, failedCallback));

    public IEnumerator<Wait> GetHonor(string userID, Action<Service.GetMatchPlayUserStatSummaryResponse>? successCallback, Action<string>? failedCallback) =>
        apiService.GetMatchPlayUserStatSummary(userID, Route(successCallback, failedCallback));

    public IEnumerator<Wait> GetMatchHistory(string userID, Action<Service.GetMatchPlayHistoryResponse>? successCallback, Action<string>? failedCallback) =>
        apiService.GetMatchPlayHistory(userID, Route(successCallback, failedCallback));

    public IEnumerator<Wait> DisplayFriendRequest(Action<Service.ListIncomingFriendRequestsResponse>? successCallback, Action<string>? failCallback) =>
        apiService.ListIncomingFriendRequests(offset: 0, limit: 0, Route(successCallback, failCallback));

    /// <summary>
    /// Goes through DisplayFriendRequest and unwraps the list from its reply; a failure reaches
    /// onError as a reason.
    /// </summary>
    public IEnumerator<Wait> ListFriendRequest(Action<List<TDHFriendRequest>>? onSuccess, Action<string>? onError) =>
        DisplayFriendRequest(reply => onSuccess?.Invoke(reply.requests!), onError);

    public IEnumerator<Wait> ListSendFriendRequest(Action<Service.ListSentFriendRequestsResponse>? onSuccess, Action<string>? onError) =>
        apiService.ListSentFriendRequests(offset: 0, limit: 0, Route(onSuccess, onError));

    /// <summary>
    /// Doesn't use Route, because a failure hands over the whole reply and not just its reason.
    /// With a null callback for the actual outcome nothing is called, not even the other one.
    /// </summary>
    public IEnumerator<Wait> SendFriendRequest(
        string userID, Action<Service.CreateFriendRequestResponse>? successCallback = null, Action<Service.CreateFriendRequestResponse>? failedCallback = null) =>
        apiService.CreateFriendRequest(userID, reply => (reply.success ? successCallback : failedCallback)?.Invoke(reply));

    public IEnumerator<Wait> RecordAFK() => apiService.RecordAFK(callback: null);

    public IEnumerator<Wait> GetLeaderboard(
        Action<Service.GetLeaderboardResponse>? successCallback, Action<string>? failedCallback, LeaderboardType leaderboardType, int startNo, int range) =>
        apiService.GetLeaderboard(leaderboardType, startNo, range, Route(successCallback, failedCallback));

    /// <summary>What the backend has taken becomes the own profile.</summary>
    IEnumerator<Wait> EditProfile(ProfileChange change, Action? successCallback, Action<string>? failCallback) =>
        apiService.UpdateMyProfileInfo(change.icon, change.name, change.customText, Route<Service.UpdateMyProfileInfoResponse>(reply =>
        {
            // Must come before the event and the callback, so that both already find the new
            // profile. A failed reply skips all three steps and the old profile stays.
            myUserProfile = reply.profile;
            onProfileUpdate.Invoke();
            successCallback?.Invoke();
        }, failCallback));
}
