using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Attention tweens and time formatting.</summary>
public static class WTool
{
    /// <summary>A decaying shake of the local position.</summary>
    public static Tween Vibrate(this Transform trans, float duration, Vector3 dic, int count, int loop)
    {
        trans.StopTweens();
        return trans.Shake(Prop.LocalPosition, dic, duration, count).Repeat(loop);
    }

    /// <summary>Punches the scale, then restores the original or the given one.</summary>
    public static void Breathe(
        this Transform trans, Vector3 addValue, float duration, int count, float guanxing, Vector3? defaultLocalScale = null, int loop = 1)
    {
        trans.StopTweens(complete: true);
        var scale = defaultLocalScale ?? trans.LocalScale;
        trans.Punch(Prop.Scale, addValue, duration, count, guanxing).Repeat(loop).WhenDone(() => trans.LocalScale = scale);
    }

    /// <summary>Bobs by an offset and back for ever.</summary>
    public static void Growup(this Transform trans, Vector3 target)
    {
        trans.StopTweens();
        trans.TweenBy(Prop.LocalPosition, target, .5f).Additive().With(Ease.QuintOut).Repeat(-1, LoopKind.Yoyo);
    }

    /// <summary>Scales to a value and, after a while, back.</summary>
    public static void GrowOnce(this Transform trans, Vector3 value, float startTime, float endTime, float delay)
    {
        var scale = trans.LocalScale;
        trans.Tween(Prop.Scale, value, startTime);
        trans.Tween(Prop.Scale, scale, endTime).After(startTime + delay);
    }

    public static void StopTween(this Transform trans) => trans.StopTweens(complete: true);

    /// <summary>A routine that fades a text out over its last seconds and destroys it.</summary>
    public static IEnumerator TT(this Label text, float time)
    {
        while (time > 0)
        {
            time -= Time.Delta;
            text.Color = text.Color.WithAlpha(.8f * time);
            yield return null;
        }
        text.Object.Destroy();
    }

    /// <summary>Adds a callback for one kind of pointer event.</summary>
    public static void AddEventTrigger(this Transform trans, PointerEventKind type, Action<PointerEvent> callback) =>
        trans.Object.GetOrAdd<PointerCalls>().Add(type, callback);

    /// <summary>Scales the image to fit the limit, keeping the sprite's aspect ratio.</summary>
    public static void FitLimitSize(this Image image, Vector2 limitSize)
    {
        image.TakeSpriteSize();
        var size = image.Rect.Size;
        image.Rect.SetSize(size * Math.Min(limitSize.X / size.X, limitSize.Y / size.Y));
    }

    /// <summary>A point on the quadratic Bezier curve with the control point <paramref name="middle"/>.</summary>
    public static Vector3 Bezier(float curT, float allT, Vector3 start, Vector3 end, Vector3 middle)
    {
        var t = curT / allT;
        return (1 - t) * (1 - t) * start + 2 * t * (1 - t) * middle + t * t * end;
    }

    /// <summary>A countdown: 01:02:05.</summary>
    public static string GetTime(int seconds) => $"{Two(seconds / 3600)}:{Two(seconds % 3600 / 60)}:{Two(seconds % 60)}";

    public static string DealRemainTime(DateTime start, DateTime end, int showCount) => DealRemainTime(end - start, showCount);

    /// <summary>The first <paramref name="showCount"/> non-zero units of a duration, such as 2天3小时.</summary>
    public static string DealRemainTime(TimeSpan span, int showCount)
    {
        var text = "";
        foreach (var (value, unit) in (ReadOnlySpan<(int, string)>)[(span.Days, "天"), (span.Hours, "小时"), (span.Minutes, "分钟"), (span.Seconds, "秒")])
        {
            if (value > 0)
            {
                text += value + unit;
                showCount--;
            }
            if (showCount == 0) break;
        }
        return text;
    }

    /// <summary>A daily span such as 12:00-13:30 as today's times.</summary>
    public static (DateTime Start, DateTime End) ParseTimetype(string hourTime)
    {
        var parts = hourTime.Split('-');
        return (Today(parts[0]), Today(parts[1]));

        static DateTime Today(string text)
        {
            var time = ZMethodTool.Split(text, ':', 0);
            return Device.Now.Date.AddHours(time[0]).AddMinutes(time[1]);
        }
    }

    static string Two(int value) => value.ToString().PadLeft(2, '0');
}
