namespace Keepfall.LocalServer;

/// <summary>Checks text that one player writes and others see.</summary>
public static class PlayerText
{
    public const int LongestName = 12;

    public static bool IsPlain(string text, int longest) => text.Length <= longest && text.IsPlain();

    public static bool IsName(string text) => text.Length > 0 && text == text.Trim() && IsPlain(text, LongestName) && !text.HasPB();

    /// <summary>The trimmed name, or a refusal.</summary>
    public static string Name(string text) => IsName(text.Trim()) ? text.Trim() : throw new RefusedException("这个名字不能用");
}
