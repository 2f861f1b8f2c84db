namespace Keepfall.LocalServer;

/// <summary>Checks what a guild is called and says about itself.</summary>
static class GuildText
{
    const int HeaviestName = 12, LongestNotice = 40;

    /// <summary>The trimmed name. Latin letters and digits weigh twice as much as Chinese characters.</summary>
    /// <param name="own">The guild's present name, which it may keep.</param>
    public static string Name(Realm realm, string text, string own = "")
    {
        text = text.Trim();
        var weight = text.Sum(static letter => letter is > '\0' and < '\u00FF' ? 2 : 1);
        Refuse.Unless(weight is > 0 and <= HeaviestName && PlayerText.IsName(text), "这个名字不能用");
        var isTaken = ResidentGuild.IsTaken(text) || realm.Database.Value<bool>("SELECT 1 FROM guilds WHERE name = $1 AND name <> $2", text, own);
        Refuse.If(isTaken, "这个名字已经有公国用了");
        return text;
    }

    public static string Notice(string text)
    {
        text = text.Trim();
        Refuse.Unless(PlayerText.IsPlain(text, LongestNotice) && !text.HasPB(PlayerText.BannedWords), "这段宣言不能用");
        return text;
    }

    public static int Emblem(int number) => Tables.Get("unioniconconfig").Find("icon", number) is null ? throw new RefusedException("没有这个标志") : number;
}
