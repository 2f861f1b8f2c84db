using System.Collections;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Keepfall.Game;

/// <summary>A tool-tip with a name and description. Any tap closes it; only one exists at a time.</summary>
public sealed partial class ToolInfoDialog : Bubble
{
    const float MoveTime = .4f, GrowTime = .2f;
    const int LineLength = 12;

    static ToolInfoDialog? _current;

    /// <summary>Raised with the leftward shift if the tip had to move to fit. Cleared when the tip closes.</summary>
    public static QelEvent<float>? flushEvent;

    /// <summary>Raised, then cleared, when a tap closes the tip.</summary>
    public static QelEvent? onClose;

    public Label awardName = null!, awardInfo = null!;

    bool canClick = true;

    public static ToolInfoDialog? current => _current.Live();

    [GeneratedRegex("\n([，。、；：？！）”]+)")]
    private static partial Regex LeadingPunctuation { get; }

    /// <param name="postion">The world position to point at.</param>
    /// <param name="isFlush">At a screen edge, shift sideways and raise the flush event instead of opening beside the point.</param>
    public void Load(string name, string describe, Vector3 postion, bool isFlush)
    {
        ZSoundTool.PlaySound("walk");
        awardName.Text = name;
        awardInfo.Text = BreakLines(describe);
        var shift = Place(postion, isFlush);
        if (shift != 0) flushEvent?.Invoke(shift);
        StartRoutine(Appear(delayed: shift != 0));
    }

    public void OnClickMaskBtn()
    {
        if (!canClick) return;
        canClick = false;
        dialog.StopTweens();
        dialog.Tween(Prop.Scale, Vector3.Zero, GrowTime).WhenDone(Object.Destroy);
        var closed = onClose;
        (flushEvent, onClose) = (null, null);
        closed?.Invoke();
    }

    /// <summary>
    /// Breaks a long text into lines, short enough that the last one doesn't hold only one to three characters. Punctuation stays with what it ends.
    /// </summary>
    public static string BreakLines(string text)
    {
        if (text.Length <= LineLength || text.Contains('\n')) return text;
        var width = LineLength;
        if (text.Length % width is 1 or 2 or 3)
            for (var less = LineLength - 1; less >= 5; less--)
                if (text.Length % less is 0 or > 3)
                {
                    width = less;
                    break;
                }
        var lines = string.Join('\n', text.Chunk(width).Select(line => new string(line)));
        return LeadingPunctuation.Replace(lines, "$1\n");
    }

    protected override void OnWake()
    {
        _current = this;
        maskBtn.Clicked += OnClickMaskBtn;
    }

    IEnumerator Appear(bool delayed)
    {
        if (delayed)
        {
            canClick = false;
            dialog.LocalScale = Vector3.Zero;
            yield return new WaitSeconds(MoveTime);
            canClick = true;
        }
        dialog.LocalScale = new(.8f);
        dialog.Tween(Prop.Scale, Vector3.One, GrowTime).With(Ease.BackOut);
    }
}
