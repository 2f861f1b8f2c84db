using System.Globalization;

namespace Keepfall.Game;

/// <summary>The emojis of the chat. A message that is one holds the marker and the emoji's index.</summary>
[Placeholder("chat")]
public static class ChooseEmojiPanel
{
    public static readonly string[] EMOJI_NAME_LIST =
    [
        "八尺_大哭", "八尺_大笑", "八尺_生气", "大壮-可怜", "大壮-大笑", "大壮生气", "大壮酷", "女弓_晕+星星",
        "女弓_高兴", "牙_倒霉", "牙_嘚瑟", "牙_生气", "骷髅_大笑", "鳐_坏笑", "鳐_挠头", "鳐_泪奔",
    ];

    public static string GetEmojiSpliceTip() => "01101000100010001100010101100000nn";

    /// <summary>The emoji that a whole text stands for, or null.</summary>
    public static string? EmojiOf(string text) =>
        text.StartsWith(GetEmojiSpliceTip(), StringComparison.Ordinal) && int.TryParse(text.AsSpan(GetEmojiSpliceTip().Length), NumberStyles.None, null, out var index)
        && text == GetEmojiSpliceTip() + index ? EMOJI_NAME_LIST.ElementAtOrDefault(index) : null;

    /// <summary>A message for places that show no pictures: an emoji becomes its name in brackets.</summary>
    public static string AsText(string message)
    {
        if (!message.Contains(GetEmojiSpliceTip(), StringComparison.Ordinal)) return message;
        var code = message.Replace(GetEmojiSpliceTip(), "");
        return $"[{(int.TryParse(code, out var index) ? EMOJI_NAME_LIST.ElementAtOrDefault(index) : null) ?? code}]";
    }
}
