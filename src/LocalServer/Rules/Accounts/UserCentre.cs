using System.Security.Cryptography;

namespace Keepfall.LocalServer;

/// <summary>What the user centre knows of accounts: login tokens, the bound phone, whether the real name was verified, a pending deletion.</summary>
public readonly struct UserCentre(Realm realm)
{
    /// <summary>How long a deletion can be taken back.</summary>
    public static readonly TimeSpan DeletionDelay = TimeSpan.FromDays(15);

    /// <summary>A token begins with its account, so that it finds the account by itself. Only its hash is kept.</summary>
    public string IssueToken(string account)
    {
        var token = $"{account}.{RandomNumberGenerator.GetHexString(64)}";
        realm.Accounts.AddSecret(account, token);
        return token;
    }

    public string AccountOf(string token)
    {
        var account = token[..Math.Max(0, token.LastIndexOf('.'))];
        Refuse.Unless(realm.Accounts.Opens(account, token), "登录已失效，请重新登录");
        return account;
    }

    /// <summary>Empty while none is bound.</summary>
    public string PhoneOf(string account) => realm.Database.Value<string>("SELECT phone FROM identities WHERE account = $1", account) ?? "";

    /// <summary>The number's account; a new one at its first login.</summary>
    public string AccountOfPhone(string phone)
    {
        if (OwnerOf(phone) is { } known) return known;
        var account = RandomNumberGenerator.GetHexString(32);
        Set(account, "phone", phone);
        return account;
    }

    public void Bind(string account, string phone)
    {
        Refuse.If(OwnerOf(phone) is { } owner && owner != account, "这个手机号已经绑定了别的账号");
        Refuse.If(PhoneOf(account) is { Length: > 0 } bound && bound != phone, "这个账号已经绑定了手机号");
        Set(account, "phone", phone);
    }

    public bool IsVerified(string account) => realm.Database.Value<bool>("SELECT verified FROM identities WHERE account = $1", account);

    public bool NeedsRealName(string account) => realm.Server.Options.RealName && !IsVerified(account);

    /// <summary>Keeps only that the check was passed, neither the name nor the number.</summary>
    public void Verify(string account, string number)
    {
        IdentityNumber.Check(number);
        Set(account, "verified", true);
    }

    /// <summary>0 when no deletion is pending.</summary>
    public long SecondsToDeletion(string account) =>
        Math.Max(0, realm.Database.Value<long>("SELECT delete_at FROM identities WHERE account = $1", account) - realm.Now.ToUnixTimeSeconds());

    public void RequestDeletion(string account)
    {
        if (SecondsToDeletion(account) == 0) Set(account, "delete_at", (realm.Now + DeletionDelay).ToUnixTimeSeconds());
    }

    public void CancelDeletion(string account) => Set(account, "delete_at", null);

    /// <summary>Nothing ticks, so every login carries out the deletions that are due.</summary>
    public void DeleteDue()
    {
        var due = realm.Database.Rows("SELECT account FROM identities WHERE delete_at <= $1", row => row.GetString(0), realm.Now.ToUnixTimeSeconds());
        foreach (var account in due) realm.Accounts.Delete(account);
    }

    string? OwnerOf(string phone) => realm.Database.Value<string>("SELECT account FROM identities WHERE phone = $1", phone);

    void Set(string account, string column, object? value) =>
        realm.Database.Execute($"INSERT INTO identities (account, {column}) VALUES ($1, $2) ON CONFLICT (account) DO UPDATE SET {column} = $2", account, value);
}
