using System.Collections;

namespace Keepfall.Game;

/// <summary>Talks, with and without a guide.</summary>
public sealed partial class Novice
{
    /// <summary>Says the lines of a talk, with "@" between them, and ends when the player has clicked through them.</summary>
    public static IEnumerator ShowSpeak(string content)
    {
        if (current is not { Running: true } novice) yield break;
        var canvas = novice.Canvas;
        var isGuide = novice.step is not null;
        canvas.SetMask(true);
        foreach (var part in content.Replace("[player]", ZUserData.instance?.userInfo.GetVal("name", "")).Split('@', StringSplitOptions.RemoveEmptyEntries))
        {
            var line = GuideLine.Read(isGuide ? novice.currentGuideId : NO_GUIDE, part);
            canvas.ShowLabelByType(line);
            if (line.Stays) yield break;
            canvas.SetShowArrow(true);
            var click = new GuideWait { IsOver = canvas.TakeClick, Key = Key.Space };
            yield return novice.step?.Wait(click) ?? click;
        }
        canvas.HiddenMan();
        if (!isGuide) canvas.SetMask(false);
    }
}
