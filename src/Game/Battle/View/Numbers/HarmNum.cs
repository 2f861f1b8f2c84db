using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// A floating number or word. Each kind's motion is a function of the time since it appeared; when that is over it goes back to the manager.
/// Lengths are world units of the canvas, which is 10 high.
/// </summary>
public sealed class HarmNum : Component
{
    enum Motion { Violent, Serious, BigHit, SmallHit, Yellow, Green, Label }

    /// <summary>Canvas units below the upper edge that numbers keep clear of.</summary>
    const float TopMargin = 111;

    const float MoveLength = .3f, DropTime = .2f, GreenRate = 1.3f;

    /// <summary>Estimated width of a character in canvas units, for keeping the number inside the canvas.</summary>
    const float TextSize = 101, SeriousTextSize = 60;

    Motion motion;

    /// <summary>World position at the beginning of its motion.</summary>
    Vector3 start;

    float time;
    float scale = 1;
    float offset;
    int fontAddSize;

    /// <summary>The world position of a word whose speaker moves.</summary>
    [RunTime] public Func<Vector3>? Follow;

    public event QelEvent<HarmNum>? OnMyDestroy;

    public HarmFont baojiFont = new(), yellowNumFont = new(), redNumFont = new(), greenNumFont = new(), textFont = new(), zhongshangFont = new();

    public Text showText = null!;

    /// <summary>The same text behind it, as a rim round its outline.</summary>
    public Text rim = null!;

    public CanvasGroup alphaGroup = null!;
    public Image addImage = null!, diffImage = null!;

    // Critical hits spring up: seconds, scale over normalised time, factor of the side spread.
    public float violentAnimaTime = .3f;
    public KeyedCurve violentAnimLine = new();
    public float violentOffsetScale = 1;

    // Heavy hits scale in above the unit, hold and fade.
    public float seriousAnimaShowTime = .1f, seriousAnimaWaitTime = .2f, seriousAnimaFadeTime = .2f;
    public float serioutAnimaHeight = .5f;
    public KeyedCurve seriousAnimaLine = new();
    public float seriousOffsetScale = 2;

    // Small hits hop (height over normalised time), and fade from the fade tip on.
    public float smallAnimaTime = .3f, smallAnimaFadeTip = .73f;
    public KeyedCurve smallAnimaLine = new();
    public float smallOffsetScale = .5f;

    // Big hits hop, hold and fade.
    public float bigAnimaShowTime = .1f, bigAnimaWaitTime = .2f, bigAnimaFadeTime = .2f;
    public KeyedCurve bigAnimaLine = new();
    public float bigOffsetScale = .8f;

    /// <summary>Seconds that energy and healing hold between rising and dropping.</summary>
    public float waitTime = .3f;

    public void SetHarmNum(float scale, int fontAddSize, float offset)
    {
        this.scale = scale;
        this.fontAddSize = fontAddSize;
        this.offset = offset;
    }

    public void MyStart(string harm, NumColor color, EnergyType type, HarmHitType harmHitType)
    {
        (HarmFont? font, motion) = (color, harmHitType) switch
        {
            (NumColor.baoji, _) => (baojiFont, Motion.Violent),
            (NumColor.zhongshang, _) => (zhongshangFont, Motion.Serious),
            (NumColor.yellow, _) => (yellowNumFont, Motion.Yellow),
            (NumColor.green, _) => (greenNumFont, Motion.Green),
            (NumColor.gray or NumColor.text, _) => (textFont, Motion.Label),
            (NumColor.red, HarmHitType.Big) => (baojiFont, Motion.BigHit),
            (NumColor.red, HarmHitType.Small) => (redNumFont, Motion.SmallHit),
            _ => ((HarmFont?)null, default(Motion)),
        };
        if (font is null)
        {
            Log.Error("显示文字类型错误");
            OnMyDestroy?.Invoke(this);
            return;
        }
        Write(harm, font);
        addImage.Object.Active = type == EnergyType.Add;
        diffImage.Object.Active = type == EnergyType.Diff;
        time = 0;
        Place();
        Animate();
    }

    protected override void OnFrame()
    {
        time += Time.Delta;
        Animate();
    }

    void Write(string harm, HarmFont font)
    {
        foreach (var text in (ReadOnlySpan<Text>)[showText, rim])
        {
            text.Text = harm;
            text.Size = font.Size + (motion == Motion.Label ? fontAddSize : 0);
            // The title font's characters are too dense at this size.
            text.Font = motion == Motion.Label ? "body" : "";
        }
        showText.Color = font.Color;
        // An outline covers the neighbouring characters, so it is left to the rim where that has its colour.
        showText.Outline = font.Outline == rim.Outline ? Color.Clear : font.Outline;
        showText.OutlineWidth = font.Size * .12f;
        rim.OutlineWidth = font.Size * font.Rim;
        // A big hit has the font of critical hits, but not the picture behind them.
        foreach (var kind in (ReadOnlySpan<HarmFont>)[baojiFont, yellowNumFont, redNumFont, greenNumFont, textFont, zhongshangFont])
            kind.Sign?.Active = kind == font && motion != Motion.BigHit;

        // Icons stand to the left of the text, whose digits are about 0.6 of their size wide.
        var left = -harm.Length * font.Size * .3f - 20;
        addImage.Object.Rect.SetAnchoredPosX(left);
        diffImage.Object.Rect.SetAnchoredPosX(left);
        greenNumFont.Sign?.Rect.SetAnchoredPosX(left);
    }

    void Place()
    {
        switch (motion)
        {
            case Motion.Violent:
                InitTaskPos(violentOffsetScale);
                KeepInside(0, TextSize);
                break;
            case Motion.Serious:
                InitTaskPos(seriousOffsetScale);
                Transform.Position = Transform.Position.AddY(serioutAnimaHeight);
                KeepInside(0, SeriousTextSize);
                break;
            case Motion.BigHit or Motion.SmallHit:
                InitTaskPos(motion == Motion.BigHit ? bigOffsetScale : smallOffsetScale);
                KeepInside(MoveLength, TextSize);
                break;
            case Motion.Yellow or Motion.Green:
                InitTaskPos(1);
                break;
        }
        start = Transform.Position;
        if (motion == Motion.Label) ReplaceCoveredWords();
        else ClimbOver();
    }

    void Animate()
    {
        var (height, size, alpha) = motion switch
        {
            Motion.Violent => Violent(),
            Motion.Serious => (0, seriousAnimaLine.At(Share(0, seriousAnimaShowTime)), Fade(seriousAnimaShowTime + seriousAnimaWaitTime, seriousAnimaFadeTime)),
            Motion.BigHit => (bigAnimaLine.At(Share(0, bigAnimaShowTime)) * MoveLength, 1, Fade(bigAnimaShowTime + bigAnimaWaitTime, bigAnimaFadeTime)),
            Motion.SmallHit => SmallHit(),
            Motion.Label => TextLabelShow(),
            _ => RiseAndDrop(motion == Motion.Green ? GreenRate : 1),
        };
        if (Follow is not null) start = Follow();
        Transform.Position = start.AddY(height);
        Transform.LocalScale = new(size);
        alphaGroup.Alpha = alpha;
        if (alpha > 0) return;
        Follow = null;
        OnMyDestroy?.Invoke(this);
    }

    (float Height, float Size, float Alpha) Violent()
    {
        var leaves = violentAnimaTime + .1f;
        return (1.2f * Eased(leaves, .5f), violentAnimLine.At(Share(0, violentAnimaTime)), Fade(leaves, .6f));
    }

    (float Height, float Size, float Alpha) SmallHit()
    {
        var fadeTip = MathF.Min(smallAnimaFadeTip, smallAnimaTime);
        return (smallAnimaLine.At(Share(0, smallAnimaTime)) * MoveLength, 1, 1 - Share(fadeTip, smallAnimaTime - fadeTip));
    }

    (float Height, float Size, float Alpha) TextLabelShow() => (.25f * Eased(0, .3f) + .25f * Eased(.7f, .5f), 1, (.3f + .7f * Eased(0, .3f)) * Fade(.7f, .5f));

    (float Height, float Size, float Alpha) RiseAndDrop(float bigRate)
    {
        var riseTime = MoveLength / (6 * MathF.Max(scale, .1f));
        var risen = Share(0, riseTime);
        var dropped = Share(riseTime + waitTime, DropTime);
        var alpha = dropped switch { 0 => 1, 1 => 0, _ => .7f - .5f * dropped };
        return (MoveLength * (risen - dropped / 2), bigRate * float.Lerp(1, scale * .7f * bigRate, risen), alpha);
    }

    /// <summary>How much of a phase is over, from 0 to 1.</summary>
    float Share(float from, float seconds) => time >= from + seconds ? 1 : time <= from ? 0 : (time - from) / seconds;

    float Eased(float from, float seconds) => Ease.QuadOut.At(Share(from, seconds));

    float Fade(float from, float seconds) => 1 - Eased(from, seconds);

    void InitTaskPos(float offsetScale)
    {
        if (offset == 0) return;
        Transform.Position = Transform.Position.AddX(Rng.Range(offset / 6, offset * offsetScale));
        // The next number goes to the other side.
        GamePara.hpShow_offset = -GamePara.hpShow_offset;
    }

    /// <summary>Two words on each other can't be read, so the older one goes.</summary>
    void ReplaceCoveredWords()
    {
        foreach (var other in HarmNumberManager.current!.Shown)
            if (other.motion == Motion.Label && other.time > 0 && other.TextBox(other.start).Overlaps(TextBox(start))) other.time = float.MaxValue;
    }

    /// <summary>Goes above the numbers that it would cover.</summary>
    void ClimbOver()
    {
        const int MostSteps = 3;
        for (var step = 0; step < MostSteps; step++)
        {
            var own = TextBox(start);
            var top = own.Y;
            foreach (var other in HarmNumberManager.current!.Shown)
            {
                if (other == this || other.motion == Motion.Label) continue;
                foreach (var box in (ReadOnlySpan<Area>)[other.TextBox(other.start), other.TextBox(other.Transform.Position)])
                    if (box.Overlaps(own)) top = MathF.Max(top, box.Max.Y);
            }
            if (top == own.Y) return;
            start.Y += top - own.Y;
        }
    }

    /// <summary>What the text covers at a place, in world units. Digits are about 0.6 of their size wide, other characters as wide as high.</summary>
    Area TextBox(Vector3 place)
    {
        var width = showText.Text.Length * (motion == Motion.Label ? 1 : .6f);
        var half = new Vector2(width, 1) * showText.Size / 2 * Transform.Parent!.WorldScale.Y;
        return Area.FromCorners(place.XY() - half, place.XY() + half);
    }

    /// <summary>Moves it down and sideways until all of it can be read, also when it has risen.</summary>
    void KeepInside(float rise, float textSize)
    {
        var rect = (UiRect)Transform;
        var room = ((UiRect)rect.Parent!).Size / 2;
        var above = rise / rect.Parent!.WorldScale.Y;
        var place = rect.AnchoredPosition;
        if (place.Y + above > room.Y - TopMargin) place.Y = room.Y - TopMargin - above - textSize / 2;
        var half = MathF.Min(room.X, textSize * showText.Text.Length / 2);
        place.X = Math.Clamp(place.X, half - room.X, room.X - half);
        rect.AnchoredPosition = place;
    }
}
