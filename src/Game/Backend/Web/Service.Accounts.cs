/*
 * Asks the backend for a login, a guest account or the conversion of a guest account. The methods
 * hand a path and a body to Post, which sends nothing until the returned routine runs. On success
 * ReadData fills the reply's fields before the callback gets it. Nothing here stores a token: a
 * caller passes it to TDHSession.SaveSessionToken so that later requests carry it.
 */
using System.Text.Json;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>Ways to log in. Whoever asks keeps the token.</summary>
public sealed partial class Service
{
    const string PasswordRequired = "password is required";

    /// <summary>
    /// Given runs while the arguments are built, so a null or empty email or password throws at the
    /// call, before there is a routine to start.
    /// </summary>
    public IEnumerator<Wait> LoginWithEmail(string? email, string? password, Action<LoginWithEmailResponse>? callback) => Post(
        apiHostURL, $"/api/v1/auth/login/email", new EmailLogin(Given(email, "email is required"), Given(password, PasswordRequired)),
        callback, Access.Anybody);

    public IEnumerator<Wait> LoginWithUsername(string? username, string? password, Action<LoginWithEmailResponse>? callback) => Post(
        apiHostURL, $"/api/v1/auth/login/username", new UsernameLogin(Given(username, "username is required"), Given(password, PasswordRequired)),
        callback, Access.Anybody);

    public IEnumerator<Wait> SignUpAsGuest(Action<SignUpAsGuestResponse>? callback) =>
        Post(apiHostURL, $"/api/v1/auth/signup/guest", body: null, callback, Access.Anybody);

    /// <summary>
    /// Keeps the default Access.Session, unlike the logins: path and body name no guest, so the
    /// session token in the headers has to.
    /// </summary>
    public IEnumerator<Wait> IssueGuestAccountConversion(Action<IssueGuestAccountConversionResponse>? callback) =>
        Post(apiHostURL, $"/api/v1/auth/guest/conversion/create", body: null, callback);

    public sealed class LoginWithEmailResponse : BaseWSResponse
    {
        public string? sessionToken;

        protected internal override bool IsSecret => true;
        protected override void ReadData(JsonElement data) => sessionToken = Text(data, "sessionToken");
    }

    public sealed class SignUpAsGuestResponse : BaseWSResponse
    {
        public string? userID;
        public string? sessionToken;

        protected internal override bool IsSecret => true;
        protected override void ReadData(JsonElement data) => (userID, sessionToken) = (Text(data, "userID"), Text(data, "sessionToken"));
    }

    public sealed class IssueGuestAccountConversionResponse : BaseWSResponse
    {
        public string? conversionRequestID;
        public string? token;

        protected internal override bool IsSecret => true;

        /// <summary>
        /// A success without conversionRequest throws, while a missing id or token inside it only
        /// leaves null.
        /// </summary>
        protected override void ReadData(JsonElement data)
        {
            var request = data.GetProperty("conversionRequest");
            (conversionRequestID, token) = (Text(request, "id"), Text(request, "token"));
        }
    }
}
