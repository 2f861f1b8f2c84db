using System.Collections;

namespace Keepfall.Game;

/// <summary>Talks, with and without a guide.</summary>
public sealed partial class Novice
{
    /// <summary>Between the lines of a talk: the line before it stays on the screen, and the talk ends at once, or with the next click.</summary>
    const string Stay = "<stay>", StayAfterClick = "<stay_click>";

    Routine? talk;

    /// <summary>Says the lines of a talk, with "@" between them, and ends when the player has clicked through them.</summary>
    /// <param name="about">Put in place of "{0}".</param>
    public static IEnumerator ShowSpeak(string content, string about = "")
    {
        if (current is not { Running: true } novice) yield break;
        if (novice.step is not null) yield return novice.Speak(content, about);
        // Whoever asked for it may be gone before the player has clicked through it.
        else yield return novice.talk = novice.StartRoutine(novice.Speak(content, about));
    }

    /// <summary>Says the lines without waiting for the player.</summary>
    /// <param name="extraTime">Seconds for which the last one stands, beside those that each has.</param>
    public static IEnumerator AutoShowSpeak(string content, float extraTime)
    {
        const float LineTime = .5f;
        var overlay = instance!.Canvas;
        var parts = content.Split('@', StringSplitOptions.RemoveEmptyEntries);
        foreach (var part in parts.TakeWhile(static part => part != Stay))
            yield return new WaitSeconds(overlay.ShowLabelByType(GuideLine.Read(NO_GUIDE, part)) + LineTime);
        yield return new WaitSeconds(extraTime);
        if (!parts.Contains(Stay)) overlay.HiddenMan();
    }

    IEnumerator Speak(string content, string about)
    {
        Canvas.SetMask(true);
        var parts = content.Replace("[player]", ZUserData.instance?.userInfo.GetVal("name", "")).Split('@', StringSplitOptions.RemoveEmptyEntries);
        var stays = false;
        for (var i = 0; i < parts.Length && !stays; i++)
        {
            var line = GuideLine.Read(step is null ? NO_GUIDE : currentGuideId, parts[i]);
            var next = parts.ElementAtOrDefault(i + 1);
            Canvas.ShowLabelByType(line with { Text = line.Text.QelFormat(about) });
            stays = line.Stays || next == Stay;
            if (stays) break;
            Canvas.SetShowArrow(true);
            var click = new GuideWait { IsOver = Canvas.TakeClick, Key = Key.Space };
            yield return step?.Wait(click) ?? click;
            Canvas.SetShowArrow(false);
            stays = next == StayAfterClick;
        }
        if (!stays) Canvas.HiddenMan();
        if (step is null) Canvas.SetMask(false);
    }
}
