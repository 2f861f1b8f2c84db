using System.Collections;

namespace Keepfall.Game;

/// <summary>Typewriter and pulse effects for labels.</summary>
public static class UITextTool
{
    const float BeatTime = 1;

    /// <summary>Types a text over <paramref name="dua"/> seconds; tags count as characters.</summary>
    public static void DOText(RichText label, string? text, float dua) => label.StartRoutine(TextAnima(label, text, dua));

    /// <summary>Grows and fades a copy of the label. The routine runs on <paramref name="fromStart"/>, or else on the label.</summary>
    public static void Beat(Label label, Component? fromStart = null) =>
        (fromStart ?? label).StartRoutine(BiggerAndAlpha(label.Copy(label.Object.Parent)));

    static IEnumerator TextAnima(RichText label, string? text, float dua)
    {
        label.Text = "";
        if (text.IsNullOrEmpty()) yield break;
        var time = 0f;
        while (time < dua)
        {
            yield return null;
            time += Time.Delta;
            label.Text = text[..(int)MathF.Round(text.Length * Math.Clamp(time / dua, 0, 1))];
        }
        label.Text = text;
    }

    static IEnumerator BiggerAndAlpha(Label copy)
    {
        var (scale, color) = (copy.Transform.LocalScale, copy.Color);
        var time = 0f;
        while (time <= BeatTime)
        {
            yield return WaitEndOfFrame.Instance;
            time += Time.Delta;
            var way = MathF.Min(time / BeatTime, 1);
            copy.Transform.LocalScale = scale * (1 + way);
            copy.Color = color.WithAlpha((1 - way) / 2);
        }
        copy.Object.Destroy();
    }
}
