/*
 * Reads and changes profiles and presence, and records that the player is away. Calls under /me
 * concern whoever the session token belongs to, the others name a user. GetUserProfileByUserID
 * picks its credentials by adminKey: with a key it asks as a game server, without one as a player.
 * The replies to an update carry the resulting profile or presence in the same form as a read, so
 * they inherit the reading and a caller needs no second request.
 */
using System.Text.Json;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>Who players are, and where.</summary>
public sealed partial class Service
{
    public IEnumerator<Wait> GetMyProfile(Action<GetMyProfileResponse>? callback) => Get(apiHostURL, $"/api/v1/me/profile", callback);

    /// <summary>A game server asks too; it has no session but its key.</summary>
    public IEnumerator<Wait> GetUserProfileByUserID(string? userID, Action<GetUserProfileByUserIDResponse>? callback) =>
        Get(apiHostURL, $"/api/v1/user/{userID}/profile", callback, adminKey == null ? Access.Session : Access.GameServer);

    public IEnumerator<Wait> BatchGetUserProfileByUserNames(string[] names, Action<BatchGetUserProfileResponse>? callback) =>
        Get(apiHostURL, $"/api/v1/user/profile/batchget/bynames?names={JsonSerializer.Serialize(names)}", callback);

    /// <summary>What is null stays as it is.</summary>
    public IEnumerator<Wait> UpdateMyProfileInfo(int? icon, string? name, string? customText, Action<UpdateMyProfileInfoResponse>? callback)
    {
        // Null passes, as it means no change, and only "" is refused; a name of one space gets
        // through. This method has no yield of its own, so the exception comes at the call and not
        // when the routine runs.
        if (name == "") throw new ArgumentException("if name is specified, it could not be empty");
        return Put(apiHostURL, $"/api/v1/me/profile", new ProfileChange(icon, name, customText), callback);
    }

    public IEnumerator<Wait> GetUserPresence(string? userID, Action<GetUserPresenceResponse>? callback) =>
        Get(apiHostURL, $"/api/v1/user/{userID}/presence", callback);

    public IEnumerator<Wait> UpdateUserPresence(TDHUserPresenceType presenceType, string? data, Action<UpdateUserPresenceResponse>? callback) =>
        Put(apiHostURL, $"/api/v1/me/presence", new PresenceChange(presenceType, data), callback);

    /// <summary>
    /// Sends an empty JSON object, because the session token already tells who is meant.
    /// </summary>
    public IEnumerator<Wait> RecordAFK(Action<BaseWSResponse>? callback) => Post(apiHostURL, $"/api/v1/me/afk", body: null, callback);

    public class GetMyProfileResponse : BaseWSResponse
    {
        /// <summary>
        /// The private setter leaves ReadData as the one place that fills it. It stays null when
        /// the request fails.
        /// </summary>
        public TDHUserProfile? profile { get; private set; }

        protected override void ReadData(JsonElement data) => profile = Read<TDHUserProfile>(data, "profile");
    }

    public sealed class UpdateMyProfileInfoResponse : GetMyProfileResponse;

    public sealed class GetUserProfileByUserIDResponse : GetMyProfileResponse;

    public sealed class BatchGetUserProfileResponse : BaseWSResponse
    {
        public List<TDHUserProfile>? profiles;

        protected override void ReadData(JsonElement data) => profiles = Read<List<TDHUserProfile>>(data, "profiles");
    }

    /// <summary>
    /// Base of the update's reply too, so a change to this reading affects both calls.
    /// </summary>
    public class GetUserPresenceResponse : BaseWSResponse
    {
        public TDHUserPresence? userPresence;

        protected override void ReadData(JsonElement data) => userPresence = Read<TDHUserPresence>(data, "userPresence");
    }

    public sealed class UpdateUserPresenceResponse : GetUserPresenceResponse;
}
