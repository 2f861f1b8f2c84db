using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Keepfall.LocalServer;

/// <summary>
/// Who may play as whom. An account has one player and one or more secrets. Secrets are long random tokens, not passwords,
/// so a plain hash protects them.
/// </summary>
public readonly struct Accounts(Realm realm)
{
    public const int LongestAccount = 128, LongestSecret = 512;

    public const string DeletedText = "这个账号已经注销";

    /// <summary>No credential can name such an account: a colon ends the id in it.</summary>
    internal const string DeletedPrefix = "deleted:";

    /// <summary>Followed by his id, the name of a player who hasn't chosen one.</summary>
    const string NewPlayer = "玩家";

    /// <summary>Lower ids belong to residents.</summary>
    const int FirstPlayerId = 10001;

    static readonly Limit newAccounts = new(30, TimeSpan.FromHours(1), "新账号太多了，请过一会儿再来");

    public int PlayerCount => realm.Database.Value<int>("SELECT count(*) FROM players WHERE account NOT LIKE $1", DeletedPrefix + "%");

    public bool Exists(string account) => realm.Database.Value<bool>("SELECT 1 FROM secrets WHERE account = $1", account);

    public bool Opens(string account, string secret) =>
        realm.Database.Value<bool>("SELECT 1 FROM secrets WHERE account = $1 AND hash = $2", account, Hash(secret));

    /// <summary>Lets a secret open the account, which is created if it is new. The caller has made sure who is asking.</summary>
    public void AddSecret(string account, string secret) => realm.Database.Execute("INSERT OR IGNORE INTO secrets VALUES ($1, $2)", account, Hash(secret));

    public Player? PlayerOf(string account) => realm.FindPlayer(realm.Database.Value<int>("SELECT id FROM players WHERE account = $1", account));

    public string Of(Player player) => realm.Database.Value<string>("SELECT account FROM players WHERE id = $1", player.Id)!;

    /// <summary>Whether no other player has a name that looks like this one, or gets it when he comes.</summary>
    public bool IsFree(string name, int player)
    {
        var form = NameForm.Of(name);
        if (form.StartsWith(NewPlayer, StringComparison.Ordinal) && form[NewPlayer.Length..].All(static letter => letter is 'O' or 'I' || char.IsDigit(letter)))
            return name == NewPlayer + player;
        return !realm.Database.Rows("SELECT name FROM players WHERE id <> $1", static row => row.GetString(0), player)
            .Exists(other => NameForm.Of(other) == form);
    }

    /// <summary>Refuses a wrong secret. An unknown account is created, and bound to this secret.</summary>
    public void OpenOrCreate(string account, string secret)
    {
        Refuse.Unless(account.Length is > 0 and <= LongestAccount && secret.Length is > 0 and <= LongestSecret, "请先登录账号");
        if (!Exists(account)) AddSecret(account, secret);
        Refuse.Unless(Opens(account, secret), "账号验证失败");
    }

    /// <summary>Counts the account for the address that asks for it, and refuses it beyond the limit, unless it exists.</summary>
    public void LimitNew(string account, IPAddress address)
    {
        if (!Exists(account) && PlayerOf(account) is null) realm.Server.Limits.Apply(newAccounts, address);
    }

    /// <summary>The account's player, who is created at the first login. The caller has made sure who is asking.</summary>
    /// <param name="name">For a new player; one that can't be used is replaced.</param>
    public Player Enter(string account, string name) => PlayerOf(account) ?? CreatePlayer(account, name);

    /// <summary>Both steps of a login at once, for tools that work on the save directly.</summary>
    public Player LogIn(string account, string secret, string name = "")
    {
        OpenOrCreate(account, secret);
        return Enter(account, name);
    }

    /// <summary>Erases the account and its player's records. A nameless row keeps the id from being given to anyone else.</summary>
    public void Delete(string account)
    {
        var player = PlayerOf(account);
        realm.Database.Execute("DELETE FROM secrets WHERE account = $1", account);
        realm.Database.Execute("DELETE FROM identities WHERE account = $1", account);
        if (player is not { Id: var id }) return;
        player.Get<GuildMembership>().Forget();
        player.Get<Friends>().Forget();
        new PrivateMessages(realm).Forget(id);
        SkillTalk.Forget(realm, id);
        ChatLog.Forget(realm, id);
        player.IsDeleted = true;
        realm.Database.Execute("DELETE FROM records WHERE owner = $1", id);
        realm.Database.Execute("UPDATE players SET account = $1, name = '已注销' WHERE id = $2", DeletedPrefix + id, id);
        new AnswerLog(realm.Database, id).Clear();
        new CastleGallery(realm).Forget(id);
        realm.Scores.Forget(id);
        CampScores.Forget(realm, id);
        realm.AfterCommit(realm.Server.Rankings.Clear);
    }

    /// <summary>
    /// Names the account of whoever has the save's folder. When it isn't the one named last, its key was lost or the save was
    /// copied here, and the player goes over to the new account.
    /// </summary>
    public void SetOwner(string account, string secret)
    {
        AddSecret(account, secret);
        var last = realm.Database.Value<string>("SELECT value FROM facts WHERE name = 'owner'");
        if (last == account) return;
        realm.Database.Execute("UPDATE OR IGNORE players SET account = $1 WHERE account = $2", account, last);
        realm.Database.Execute("UPDATE OR IGNORE identities SET account = $1 WHERE account = $2", account, last);
        // A stored token of the old account would otherwise start a new player.
        if (last is not null && PlayerOf(last) is null) realm.Database.Execute("DELETE FROM secrets WHERE account = $1", last);
        realm.Database.Execute("REPLACE INTO facts VALUES ('owner', $1)", account);
    }

    /// <summary>
    /// Gives an account the player of an older one, if the proof shows that both have the same owner. The old one is closed for good, because other
    /// servers know its secret.
    /// </summary>
    public void TakeOver(string old, string proof, string next)
    {
        var hashes = realm.Database.Rows("SELECT hash FROM secrets WHERE account = $1", static row => (byte[])row.GetValue(0), old);
        if (old == next || !hashes.Exists(hash => GuestAccount.Proof(hash, next) == proof)) return;
        var database = realm.Database;
        foreach (var table in (string[])["players", "identities"])
        {
            // No credential can name the place between.
            Rename(table, next, ":");
            Rename(table, old, next);
            Rename(table, ":", old);
        }
        database.Execute("DELETE FROM secrets WHERE account = $1", old);
        // Otherwise anybody could open it as a new one.
        AddSecret(old, RandomNumberGenerator.GetHexString(64));

        void Rename(string table, string from, string to) => database.Execute($"UPDATE {table} SET account = $1 WHERE account = $2", to, from);
    }

    Player CreatePlayer(string account, string name)
    {
        var id = Math.Max(FirstPlayerId, realm.Database.Value<int>("SELECT max(id) FROM players") + 1);
        realm.Database.Execute("INSERT INTO players VALUES ($1, $2, $3, $4, $5)",
            id, account, PlayerText.IsName(name) && IsFree(name, id) ? name : NewPlayer + id, realm.Now.ToUnixTimeSeconds(), realm.Server.Options.Veteran);
        return realm.GetPlayer(id);
    }

    internal static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
