using System.Globalization;
using System.Text;

namespace Keepfall.LocalServer;

/// <summary>Makes a text harmless that one player writes and others see as a message.</summary>
public static class ChatText
{
    /// <summary>More accents on one letter would cover the lines above it.</summary>
    const int MostMarks = 2;

    /// <summary>Of a line of chat, in UTF-16 units.</summary>
    public static int Longest => Tables.Parameters.Int("max_chat_mes_limit");

    /// <summary>Refuses a text that is too long, or of which nothing remains. An emoji passes as it is.</summary>
    public static string Clean(string text, int longest)
    {
        Refuse.If(text.Length > longest, "输入的字数不能超过" + longest);
        if (ChooseEmojiPanel.EmojiOf(text) is not null) return text;
        text = Visible(text);
        // Taking one out may join the halves of another.
        while (text.Contains(ChooseEmojiPanel.GetEmojiSpliceTip(), StringComparison.Ordinal)) text = text.Replace(ChooseEmojiPanel.GetEmojiSpliceTip(), "");
        text = WCFriendMessage.WithoutSeparator(text.ReplacePB("**", PlayerText.BannedWords).Replace('<', '＜').Replace('>', '＞')).Trim();
        Refuse.If(text.Length == 0, "请先输入内容再发送");
        return text;
    }

    static string Visible(string text)
    {
        var kept = new StringBuilder(text.Length);
        var marks = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if (rune.Value is not ('<' or '>') && !PlainText.IsPlain(rune)) continue;
            marks = IsMark(rune) ? marks + 1 : 0;
            if (marks <= MostMarks) kept.Append(rune.ToString());
        }
        return kept.ToString();
    }

    static bool IsMark(Rune rune) =>
        Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;
}
