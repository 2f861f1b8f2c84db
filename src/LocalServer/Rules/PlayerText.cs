namespace Keepfall.LocalServer;

/// <summary>Checks text that one player writes and others see.</summary>
public static class PlayerText
{
    public const int LongestName = 12;

    static readonly Lazy<HashSet<string>> bannedWords = new(() => [.. $"{PBTool.BuiltIn}、{Tables.Parameters.Text("PBAdd")}".Split('、', StringSplitOptions.RemoveEmptyEntries)]);

    /// <summary>The server's own. The client's set belongs to the client's thread.</summary>
    public static IReadOnlySet<string> BannedWords => bannedWords.Value;

    public static bool IsPlain(string text, int longest) => text.Length <= longest && text.IsPlain();

    public static bool IsName(string text) => text.Length > 0 && text == text.Trim() && IsPlain(text, LongestName) && !text.HasPB(BannedWords)
        && !text.StartsWith(ResidentMark.Prefix, StringComparison.OrdinalIgnoreCase);

    /// <summary>The trimmed name, or a refusal.</summary>
    public static string Name(string text) => IsName(text.Trim()) ? text.Trim() : throw new RefusedException("这个名字不能用");
}
