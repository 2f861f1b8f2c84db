namespace Keepfall.LocalServer;

/// <summary>Checks text that one player writes and others see.</summary>
public static class PlayerText
{
    public const int LongestName = 12;

    /// <summary>The sender of what no player has written.</summary>
    const string SystemName = "系统";

    static readonly Lazy<HashSet<string>> bannedWords =
        new(() => [.. $"{PBTool.BuiltIn}、{Tables.Parameters.Text("PBAdd")}".Split('、', StringSplitOptions.RemoveEmptyEntries)]);

    /// <summary>The server's own. The client's set belongs to the client's thread.</summary>
    public static IReadOnlySet<string> BannedWords => bannedWords.Value;

    public static bool IsPlain(string text, int longest) => text.Length <= longest && text.IsPlain();

    public static bool IsName(string text) => text.Length > 0 && text == text.Trim() && IsPlain(text, LongestName) && !text.HasPB(BannedWords)
        && !text.StartsWith(ResidentMark.Prefix, StringComparison.OrdinalIgnoreCase) && NameForm.Of(text) is { Length: > 0 } form && !form.Contains(SystemName);

    /// <summary>The trimmed name, or a refusal.</summary>
    public static string Name(string text) => IsName(text.Trim()) ? text.Trim() : throw new RefusedException("这个名字不能用");
}
