/*
 * Shows one floating number from its first frame until it hands itself back through OnMyDestroy.
 * SetHarmNum must run before MyStart, because it supplies the speed, length and side offset that
 * the motions read. MyStart picks a font and a coroutine, writes the text, then starts the
 * coroutine, which moves and scales the transform and drives alphaGroup. Each motion finishes in
 * End, directly or through Fade.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A number over a unit. Each kind has its own short movement, after which it goes back to the manager.</summary>
public sealed class HarmNum : Component
{
    /// <summary>No number rises higher than this below the canvas's upper edge.</summary>
    const float TopMargin = 111;
    const float DropTime = .2f;

    float scale = 1;
    /// <summary>
    /// Its sign gives the side to which SpreadOut shifts the number; 0 keeps it in place.
    /// </summary>
    float offset;
    float moveLength;
    float speed;
    int fontAddSize;

    /// <summary>The number is done.</summary>
    public event QelEvent<HarmNum>? OnMyDestroy;

    public HarmFont baojiFont = new(), yellowNumFont = new(), redNumFont = new(), greenNumFont = new(), textFont = new(), zhongshangFont = new();

    public Text showText = null!;

    /// <summary>The same text behind it, as a rim round its outline.</summary>
    public Text rim = null!;

    public CanvasGroup alphaGroup = null!;
    public Image addImage = null!;
    public Image diffImage = null!;

    // Critical hits spring up, heavy ones fall onto the unit, others hop.
    public float violentAnimaTime = .3f;
    /// <summary>
    /// Maps the share of the time that is over to a size, which Grow multiplies by scale.
    /// </summary>
    public KeyedCurve violentAnimLine = new();
    public float violentOffsetScale = 1;
    public float seriousAnimaShowTime = .1f;
    public float seriousAnimaWaitTime = .2f;
    public float seriousAnimaFadeTime = .2f;
    public float serioutAnimaHeight = .5f;
    public KeyedCurve seriousAnimaLine = new();
    public float seriousOffsetScale = 2;
    public float smallAnimaTime = .3f;
    public float smallAnimaFadeTip = .73f;
    /// <summary>
    /// Maps the share of the time that is over to a height, as a factor of moveLength.
    /// </summary>
    public KeyedCurve smallAnimaLine = new();
    public float smallOffsetScale = .5f;
    public float bigAnimaShowTime = .1f;
    public float bigAnimaWaitTime = .2f;
    public float bigAnimaFadeTime = .2f;
    public KeyedCurve bigAnimaLine = new();
    public float bigOffsetScale = .8f;

    /// <summary>How long energy and healing stand still.</summary>
    public float waitTime = .3f;

    /// <summary>How wide a character may be, to keep the number on the screen.</summary>
    public float textSize = 101;

    /// <summary>
    /// A larger scale also makes energy and healing rise faster: at scale 1 the .3 units take .3 /
    /// 6 = .05 seconds, at scale 2 half of that.
    /// </summary>
    public void SetHarmNum(float scale, int fontAddSize, float offset)
    {
        (this.scale, this.fontAddSize, this.offset) = (scale, fontAddSize, offset);
        (speed, moveLength) = (6 * scale, .3f);
    }

    public void MyStart(string harm, NumColor color, EnergyType type, HarmHitType harmHitType)
    {
        // The colour decides first; the hit type counts only for colours without an arm of their
        // own. Calling an iterator here runs none of its body yet, so KeepInside later measures
        // the text that Write has set by then.
        var (font, movement) = color switch
        {
            NumColor.baoji => (baojiFont, Violent()),
            NumColor.zhongshang => (zhongshangFont, Serious()),
            NumColor.yellow => (yellowNumFont, Energy(1)),
            NumColor.green => (greenNumFont, Energy(1.3f)),
            NumColor.gray or NumColor.text => (textFont, Words()),
            _ when harmHitType == HarmHitType.Big => (baojiFont, Hop(bigOffsetScale, bigAnimaShowTime, bigAnimaLine, bigAnimaWaitTime, bigAnimaFadeTime)),
            _ => (redNumFont, Hop(smallOffsetScale, smallAnimaTime, smallAnimaLine, 0, 0)),
        };
        Write(harm, font, color is NumColor.gray or NumColor.text ? fontAddSize : 0);
        addImage.Object.Active = type == EnergyType.Add;
        diffImage.Object.Active = type == EnergyType.Diff;
        // End left the alpha at 0 after the previous use.
        alphaGroup.Alpha = 1;
        StartRoutine(movement);
    }

    void Write(string harm, HarmFont font, float larger)
    {
        // Fonts are compared by reference. Going through all six also switches off a sign left on
        // by an earlier use.
        foreach (var kind in (ReadOnlySpan<HarmFont>)[baojiFont, yellowNumFont, redNumFont, greenNumFont, textFont, zhongshangFont])
            if (kind.Sign is { } sign) sign.Active = kind == font;
        showText.Text = rim.Text = harm;
        showText.Size = rim.Size = font.Size + larger;
        (showText.Color, showText.Outline) = (font.Color, font.Outline);
        // Both outlines are as strong as the letters are large.
        (showText.OutlineWidth, rim.OutlineWidth) = (font.Size * .12f, font.Size * .24f);
    }

    IEnumerator Violent()
    {
        SpreadOut(violentOffsetScale);
        // Comes after the sideways shift, which may have pushed the number over the edge.
        KeepInside(0);
        yield return Grow(violentAnimLine, violentAnimaTime);
        yield return new WaitSeconds(.1f);
        // Not waited for, so the number climbs while it fades.
        Transform.TweenBy(Prop.Position, new Vector3(0, 1.2f, 0), .5f);
        yield return Fade(.6f);
    }

    IEnumerator Serious()
    {
        SpreadOut(seriousOffsetScale);
        Rise(serioutAnimaHeight);
        KeepInside(0);
        yield return Grow(seriousAnimaLine, seriousAnimaShowTime);
        yield return new WaitSeconds(seriousAnimaWaitTime);
        yield return Fade(seriousAnimaFadeTime);
    }

    IEnumerator Hop(float spread, float seconds, KeyedCurve height, float wait, float fade)
    {
        SpreadOut(spread);
        KeepInside(moveLength);
        // Taken after the corrections; each frame sets the height from here, so the curve's values
        // don't add up.
        var start = Transform.Position;
        for (var t = 0f; t < seconds;)
        {
            t += Time.Delta;
            Transform.Position = start + new Vector3(0, height.At(t / seconds) * moveLength, 0);
            if (t > smallAnimaFadeTip) alphaGroup.Alpha = 1 - (t - smallAnimaFadeTip) / (seconds - smallAnimaFadeTip);
            yield return null;
        }
        // Small hits pass 0 for both times and so go straight to End.
        if (wait > 0) yield return new WaitSeconds(wait);
        yield return Fade(fade);
    }

    IEnumerator Energy(float bigRate)
    {
        SpreadOut(1);
        // Green at scale 1 grows from 1.3 to 1.3 * 1.3 = 1.69.
        var (from, to) = (bigRate, bigRate * bigRate * scale);
        for (var (t, rise) = (0f, moveLength / speed); t < rise;)
        {
            t += Time.Delta;
            Rise(speed * Time.Delta);
            Transform.LocalScale = new(VectorMaths.Lerp(from, to, t / rise));
            yield return null;
        }
        yield return new WaitSeconds(waitTime);
        for (var t = 0f; t < DropTime; t += Time.Delta)
        {
            // Drops from full strength to .7 at once, then sinks towards .2 (.45 at half time),
            // while the number falls by half its rise. End hides the rest.
            alphaGroup.Alpha = .2f + .5f * (1 - t / DropTime);
            Rise(-moveLength / 2 * Time.Delta / DropTime);
            yield return null;
        }
        End();
    }

    IEnumerator Words()
    {
        alphaGroup.Alpha = .3f;
        alphaGroup.Tween(Prop.GroupAlpha, 1, .3f);
        Transform.TweenBy(Prop.Position, new Vector3(0, .6f, 0), .3f);
        // Counts from the start of the two tweens above, so the words stand still for about .4
        // seconds.
        yield return new WaitSeconds(.7f);
        Transform.TweenBy(Prop.Position, new Vector3(0, 1, 0), .5f);
        yield return Fade(.5f);
    }

    IEnumerator Grow(KeyedCurve size, float seconds)
    {
        for (var t = 0f; t <= seconds; t += Time.Delta)
        {
            Transform.LocalScale = new(size.At(t / seconds) * scale);
            yield return null;
        }
        // Frame times rarely land exactly on the end, so the final size is set here.
        Transform.LocalScale = new(size.At(1) * scale);
    }

    IEnumerator Fade(float seconds)
    {
        if (seconds > 0) yield return alphaGroup.Tween(Prop.GroupAlpha, 0, seconds);
        End();
    }

    void End()
    {
        // Hidden before the event, so that a handler that starts the number again doesn't have its
        // alpha overwritten.
        alphaGroup.Alpha = 0;
        OnMyDestroy?.Invoke(this);
    }

    void Rise(float by) => Transform.Position += new Vector3(0, by, 0);

    void SpreadOut(float rate)
    {
        // An unshifted number doesn't use up a turn, so the side stays as it is.
        if (offset == 0) return;
        Transform.Position += new Vector3(Rng.Range(offset / 6, offset * rate), 0, 0);
        // The next one goes to the other side.
        GamePara.hpShow_offset = -GamePara.hpShow_offset;
    }

    /// <summary>Moves it down and sideways until all of it can be read, also when it has risen.</summary>
    void KeepInside(float rise)
    {
        var rect = (UiRect)Transform;
        var room = ((UiRect)rect.Parent!).Size / 2;
        // The rise is in world units, the anchored position in the parent's own.
        var above = rise / rect.Parent!.WorldScale.Y;
        var place = rect.AnchoredPosition;
        // With room.Y 375 and no rise the limit is 264; a number at 300 goes to 264 - 50.5 =
        // 213.5.
        if (place.Y + above > room.Y - TopMargin) place.Y = room.Y - TopMargin - above - textSize / 2;
        // Capped at half the parent's width, so the bounds of the clamp can't cross; a text that
        // is too wide ends up at 0.
        var half = MathF.Min(room.X, textSize * showText.Text.Length / 2);
        place.X = Math.Clamp(place.X, half - room.X, room.X - half);
        rect.AnchoredPosition = place;
    }
}
