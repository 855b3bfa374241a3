/*
 * Keeps players' accounts in the players table, where a row without a password is a guest.
 * Register adds a full account, while SignUpGuest adds a guest whom StartConversion and Convert
 * turn into one by a one-time token. StartReset and Reset replace a forgotten password by a mailed
 * code. Hashing is done before a database write begins, and what may have changed meanwhile is
 * checked inside the write. Mails are sent in the background, and DisposeAsync waits for them for
 * a limited time.
 */
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>Sign-up, log-in, guest conversion and password reset.</summary>
sealed class Accounts(
    Database database, Passwords passwords, Sessions sessions, OneTimeSecrets secrets, AccountLimit limit, ChatConnections connections,
    Mailer mailer, ILogger<Accounts> log, ThrottledLog<Accounts> warnings) : IAsyncDisposable
{
    const string WrongLogin = "The name or the password is wrong.";
    /// <summary>
    /// Covers a wrong, used or expired token, and a player who is no longer a guest.
    /// </summary>
    const string WrongSecret = "This has been used or is too old. Please start again.";

    /// <summary>How long a stopping backend waits for mails that are being sent.</summary>
    static readonly TimeSpan mailTimeout = TimeSpan.FromSeconds(10);

    /// <summary>
    /// Held while StartReset changes the list of mails, since several requests may ask at once.
    /// </summary>
    readonly Lock gate = new();
    readonly List<Task> mails = [];

    public async Task<string> LogIn(string? login, string? password, string address)
    {
        login = login?.Trim();
        Refusal.Unless(login is { Length: > 0 and <= AccountRules.LongestEmail }, "Who are you? Type your name or e-mail address.");
        Refusal.Unless(password is { Length: > 0 and <= AccountRules.LongestPassword }, "A password is needed.");
        // Counted before the lookup and the hashing, so an attempt over the limit costs neither.
        limit.CountLogin(login, address);

        // For an unknown login this is a tuple of nulls, and Matches is called all the same.
        var account = Find(login);
        Refusal.Unless(await passwords.Matches(password, account.Password), WrongLogin, StatusCodes.Status401Unauthorized);
        return await database.Write(db =>
        {
            // The password may have been changed while this log-in was queued.
            var still = db.ExecuteScalar<string?>("SELECT password FROM players WHERE userID = @UserID", new { account.UserID });
            Refusal.Unless(still == account.Password, WrongLogin, StatusCodes.Status401Unauthorized);
            return sessions.Start(db, account.UserID);
        });
    }

    public async Task LogOut(Player player, string token)
    {
        // The session ends before the chat closes, so the client can't come back with the old
        // token.
        await sessions.End(token);
        connections.Close(player.ID);
    }

    public Task<(string UserID, string Token)> SignUpGuest() => database.Write(db =>
    {
        var userID = Secret.ID();
        string name;
        // Padded to eight digits, 42 gives Guest-00000042: 14 characters that AccountRules.Name
        // would accept too.
        do name = $"Guest-{RandomNumberGenerator.GetInt32(100_000_000):D8}";
        while (IsNameTaken(db, name, userID));
        // E-mail and password stay null. That marks the guest, and keeps Find from returning the
        // row for a log-in or a reset.
        db.Execute("INSERT INTO players (userID, name) VALUES (@userID, @name)", new { userID, name });
        return (userID, sessions.Start(db, userID));
    });

    public async Task Register(string? name, string? email, string? password)
    {
        var account = await CheckAndHash(name, email, password);
        await database.Write(db =>
        {
            var userID = Secret.ID();
            RefuseTaken(db, account, userID);
            db.Execute("INSERT INTO players (userID, name, email, password) VALUES (@userID, @Name, @Email, @Hash)",
                new { userID, account.Name, account.Email, account.Hash });
        });
    }

    /// <summary>What a guest's client needs to open the page that turns the guest into a registered player.</summary>
    public async Task<(string ID, string Token)> StartConversion(Player guest)
    {
        // The caller gets the token in plain text here; the database keeps only its hash.
        var (id, token) = (Secret.ID(), Secret.Token());
        await database.Write(db =>
        {
            var registered = db.ExecuteScalar<bool>("SELECT password IS NOT NULL FROM players WHERE userID = @ID", new { guest.ID });
            Refusal.Unless(!registered, "You are no longer a guest.", StatusCodes.Status409Conflict);
            secrets.IssueToken(db, id, guest.ID, token);
        });
        return (id, token);
    }

    public async Task Convert(string id, string token, string? name, string? email, string? password)
    {
        var account = await CheckAndHash(name, email, password);
        var userID = await database.Write(db =>
        {
            // The token is tried before the name and address, so somebody without a valid one
            // doesn't learn which are taken. A match uses up all the player's open secrets.
            var userID = secrets.UseToken(db, id, token);
            if (userID == null) return null;
            // With the guest's own ID, the row to be changed doesn't count as a rival, so a guest
            // may keep the present name.
            RefuseTaken(db, account, userID);
            // The condition on the password protects a registered account: no row changes then,
            // and the null becomes WrongSecret.
            var changed = db.Execute(
                "UPDATE players SET name = @Name, email = @Email, password = @Hash WHERE userID = @userID AND password IS NULL",
                new { userID, account.Name, account.Email, account.Hash });
            return changed == 1 ? userID : null;
        });
        Refusal.Unless(userID != null, WrongSecret);
    }

    /// <summary>Mails a code, if somebody has this e-mail address. The caller doesn't learn whether.</summary>
    public void StartReset(string? email, string address)
    {
        email = AccountRules.Email(email);
        limit.CountReset(email, address);
        lock (gate)
        {
            // Finished mails are dropped at each request, so the list doesn't grow for as long as
            // the backend runs.
            mails.RemoveAll(static mail => mail.IsCompleted);
            // The lookup happens in the background as well, so neither the reply nor its timing
            // depends on whether the address is known.
            mails.Add(Task.Run(() => MailCode(email)));
        }
    }

    public async Task Reset(string? email, string code, string? password, string address)
    {
        email = AccountRules.Email(email);
        limit.CountReset(email, address);
        // Hashed before the lookup, so an unknown address costs the same work as a known one.
        var hash = await passwords.Hash(AccountRules.Password(password));
        // Undoes the way the mail shows a code, and forgives case and spaces: "abcd-ef12" becomes
        // "ABCDEF12".
        var typed = new string([.. code.Where(char.IsAsciiLetterOrDigit)]).ToUpperInvariant();
        var userID = Find(email).UserID;
        var isReset = userID != null && await database.Write(db =>
        {
            // Using the code, storing the password and ending the sessions share one write, so an
            // old session doesn't outlive the old password.
            if (!secrets.Use(db, userID, typed)) return false;
            db.Execute("UPDATE players SET password = @hash WHERE userID = @userID", new { userID, hash });
            Sessions.EndAll(db, userID);
            return true;
        });
        Refusal.Unless(isReset, "This is not the code, or it is too old.");
        connections.Close(userID!);
    }

    public async ValueTask DisposeAsync()
    {
        // WhenAny returns at the first of the two, after ten seconds at most, and doesn't throw if
        // a mail failed.
        await Task.WhenAny(Task.WhenAll(mails), Task.Delay(mailTimeout));
        var lost = mails.Count(static mail => !mail.IsCompleted);
        if (lost > 0) log.LogError("{Count} mails with a code for a new password did not leave before the end: their players must ask again", lost);
    }

    async Task MailCode(string email)
    {
        // The ID is made outside the try block, so that the catch block can withdraw the code.
        var (id, code) = (Secret.ID(), Secret.Code());
        try
        {
            var account = Find(email);
            if (account.UserID == null) return;
            // Stored before it is sent, so the code works when the mail arrives. With five secrets
            // open, nothing is stored or sent.
            if (!await database.Write(db => secrets.IssueCode(db, id, account.UserID, code)))
            {
                warnings.Warning("A player was mailed no further code for a new password: those of the last half hour still work");
                return;
            }
            await mailer.Send(email, "Your new Tidehold password", $"""
                Ahoy {account.Name},

                this code lets you choose a new password. It is good for half an hour:

                    {code[..4]}-{code[4..]}

                If you did not ask for it, do nothing: your password stays as it is.
                """);
        }
        catch (Exception e)
        {
            log.LogError(e, "The mail for a new password did not leave");
            // An unsent code must not use up one of the five places. If the failure came before it
            // was stored, this deletes nothing.
            await database.Write(db => OneTimeSecrets.Withdraw(db, id));
        }
    }

    (string UserID, string Name, string? Password) Find(string login) => database.Read(db =>
        db.QuerySingleOrDefault<(string, string, string?)>(
            login.Contains('@')
                ? "SELECT userID, name, password FROM players WHERE email = @login AND password IS NOT NULL"
                : "SELECT userID, name, password FROM players WHERE name = @login AND password IS NOT NULL",
            new { login }));

    /// <summary>
    /// The items are evaluated from left to right, so a bad name, address or password is refused
    /// before the costly hash.
    /// </summary>
    async Task<(string Name, string Email, string Hash)> CheckAndHash(string? name, string? email, string? password) =>
        (AccountRules.Name(name), AccountRules.Email(email), await passwords.Hash(AccountRules.Password(password)));

    /// <summary>
    /// Call it in the same write that stores the name, or somebody else may take it in between.
    /// </summary>
    public static void RefuseTakenName(SqliteConnection db, string? name, string userID) =>
        Refusal.Unless(!IsNameTaken(db, name, userID), "Somebody else has this name.", StatusCodes.Status409Conflict);

    static void RefuseTaken(SqliteConnection db, (string Name, string Email, string Hash) account, string userID)
    {
        RefuseTakenName(db, account.Name, userID);
        var isEmailTaken = db.ExecuteScalar<bool>(
            "SELECT EXISTS (SELECT 1 FROM players WHERE email = @Email AND userID <> @userID)", new { account.Email, userID });
        Refusal.Unless(!isEmailTaken, "This e-mail address has an account.", StatusCodes.Status409Conflict);
    }

    /// <summary>
    /// The player's own row is left out. A null name equals nothing in SQL, so it is not taken.
    /// </summary>
    static bool IsNameTaken(SqliteConnection db, string? name, string userID) => db.ExecuteScalar<bool>(
        "SELECT EXISTS (SELECT 1 FROM players WHERE name = @name AND userID <> @userID)", new { name, userID });
}
