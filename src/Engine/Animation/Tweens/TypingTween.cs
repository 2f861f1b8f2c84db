/*
 * Cuts strings into pieces, each a whole tag, a surrogate pair or one char, and rebuilds the text
 * from them as the tween advances. ReadStart captures the old text and counts the new one's
 * visible pieces, which Move needs to turn progress into a count. Move then joins that many new
 * pieces to what follows them in the old text and passes the result to the setter.
 */
using System.Text;

namespace Keepfall.Engine;

/// <summary>Types a new text over the old one, character by character; tags like &lt;b&gt; are never cut and don't count.</summary>
sealed class TypingTween : TweenJob
{
    readonly StringBuilder typed = new();
    Func<string>? get;
    Action<string>? set;
    string from = "", to = "";
    int length, shown;

    public static TypingTween Make(Component? target, Func<string> get, Action<string> set, string to, float seconds)
    {
        var tween = Spare<TypingTween>.Take();
        tween.Prepare(seconds, target);
        tween.get = get;
        tween.set = set;
        tween.to = to;
        tween.Ease = Ease.Linear;
        return tween;
    }

    protected override void ReadStart()
    {
        from = get!();
        // No count equals -1, so the first Move writes even when it shows zero characters.
        shown = -1;
        length = 0;
        foreach (var (_, _, isTag) in Pieces(to))
            if (!isTag) length++;
    }

    protected override void Move(int pass, float way, bool forward)
    {
        var count = (int)MathF.Round(Math.Clamp(way, 0, 1) * length);
        if (count == shown) return;
        shown = count;
        if (way >= 1)
        {
            set!(to);
            return;
        }
        typed.Clear();
        // With "<b>Hi</b>" over "Old", a count of 1 gives "<b>H</b>ld".
        Append(to, 0, count);
        Append(from, count, int.MaxValue);
        set!(typed.ToString());
    }

    protected override void Clear(bool silently)
    {
        get = null;
        set = null;
        from = "";
        to = "";
    }

    protected override void Recycle() => Spare<TypingTween>.Put(this);

    /// <summary>Appends a range of the visible characters and all tags, so that the tags stay balanced.</summary>
    void Append(string text, int first, int end)
    {
        var index = 0;
        foreach (var (start, size, isTag) in Pieces(text))
        {
            if (isTag || index >= first && index < end) typed.Append(text, start, size);
            if (!isTag) index++;
        }
    }

    static IEnumerable<(int Start, int Size, bool IsTag)> Pieces(string text)
    {
        for (int at = 0, size; at < text.Length; at += size)
        {
            var end = text[at] == '<' ? text.IndexOf('>', at) : -1;
            // A '<' without a later '>' leaves end at -1 and counts as a plain character. Size is
            // at least 1, so the loop advances.
            size = end > at ? end - at + 1 : char.IsHighSurrogate(text[at]) && at + 1 < text.Length ? 2 : 1;
            yield return (at, size, end > at);
        }
    }
}
