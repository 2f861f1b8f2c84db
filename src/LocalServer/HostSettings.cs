namespace Keepfall.LocalServer;

/// <summary>What a server tells whoever joins it. The client takes nothing else from it: all addresses follow from the one that the player typed.</summary>
/// <param name="Key">What the login, fight and chat servers expect from every client.</param>
/// <param name="Till">Goods priced in money can be ordered.</param>
/// <param name="OfficialId">The name under which the server's players meet outside the game; empty for none.</param>
public sealed record HostSettings(string Key, bool Till, string OfficialId)
{
    const string Program = "program", KeyName = "server_key", TillName = "till_open", OfficialName = "official_id";
    const int LongestKey = 128, LongestId = 64;

    /// <summary>Checks what a server has told. An <see cref="IOException"/> says why nobody can play there, worded for the player.</summary>
    public static HostSettings Read(IReadOnlyDictionary<string, string?> told)
    {
        var program = told.GetValueOrDefault(Program) ?? throw new IOException("那里没有 Keepfall 服务器。");
        if (program != ProgramFingerprint.Value) throw new IOException("服务器的游戏版本和你的不同。\n请大家都更新到同一个版本，再一起玩。");
        var key = told.GetValueOrDefault(KeyName) ?? "";
        if (key.Length is 0 or > LongestKey || key.Any(static letter => letter is < ' ' or > '~')) throw new IOException("服务器的设置 server_key 无效。");
        var id = told.GetValueOrDefault(OfficialName) ?? "";
        return new(key, told.GetValueOrDefault(TillName) == "1", id.Length <= LongestId && id.IsPlain() ? id : "");
    }

    /// <summary>What <see cref="Read"/> reads.</summary>
    public Dictionary<string, string> Tell() => new()
    {
        [Program] = ProgramFingerprint.Value,
        [KeyName] = Key,
        [TillName] = Till ? "1" : "0",
        [OfficialName] = OfficialId,
    };

    /// <summary>The settings with which a client finds all services of the server.</summary>
    /// <param name="address">Without a slash at the end.</param>
    public Dictionary<string, string> At(string address)
    {
        var (app, phoneApp) = (AppAccount.Of(Key, forPhone: false), AppAccount.Of(Key, forPhone: true));
        return new()
        {
            [KeyName] = Key,
            [TillName] = Till ? "1" : "0",
            [OfficialName] = OfficialId,
            ["content_address"] = address + ContentHost.Root + "/",
            ["oss_address"] = address + StoreHost.Root,
            ["oss_bucket"] = StoreHost.Bucket,
            ["login_address"] = address,
            ["website"] = address + LegalPages.Root,
            ["user_centre"] = address + UserCentreHost.Root,
            ["user_centre_id"] = app.Id,
            ["user_centre_secret"] = app.Secret,
            ["user_centre_id_phone"] = phoneApp.Id,
            ["user_centre_secret_phone"] = phoneApp.Secret,
            ["till_address"] = address + TillHost.Root,
        };
    }
}
