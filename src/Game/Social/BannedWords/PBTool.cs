namespace Keepfall.Game;

/// <summary>The banned words, and the search for them in texts that players write.</summary>
public static class PBTool
{
    const int Gap = 3;

    /// <summary>The words that are always banned. The configuration adds more.</summary>
    public const string BuiltIn = "外挂、私服、代练、代充、刷钻、官方客服";

    public static readonly HashSet<string> pbs = [];

    public static void Init() => AddPb(BuiltIn);

    /// <summary>Adds words joined by 、.</summary>
    public static void AddPb(string? text)
    {
        if (!text.IsNullOrEmpty()) pbs.UnionWith(text.Split('、'));
    }

    /// <param name="words">Instead of <see cref="pbs"/>.</param>
    public static bool IsContainsPb(string text, IEnumerable<string>? words = null) => ShieldWord.Contains(text, words ?? pbs, Gap);

    /// <inheritdoc cref="IsContainsPb"/>
    public static string ReplacePB(string text, char replaceChar, IEnumerable<string>? words = null) =>
        ShieldWord.Replace(text, words ?? pbs, Gap, replaceChar);
}
