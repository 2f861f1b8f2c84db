using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>One side of an attack that power decides, with a bar for its strength.</summary>
public sealed class BigMapAttackInfo : Component
{
    const int Hero = 83, Skill = 84, Castle = 85;

    /// <summary>The winner keeps at least this share of its bar.</summary>
    const float LeastLeft = .05f;

    const float SlideDelay = .2f, SlideTime = .5f, Rest = 1.3f, DrainTime = 2;

    public BigMapAttackInfoPosType posType;

    public UiRect slider = null!;
    public Label who = null!, total = null!;
    public SceneObject hero = null!, skill = null!, castle = null!;

    Vector2 full, place;

    /// <summary>The total power cubed, so that a small lead looks clear.</summary>
    public float allProperty { get; private set; }

    /// <summary>Shows a side's power.</summary>
    public float Open(string name, PowerInfoData power)
    {
        who.Text = name;
        total.Text = $"总战力 {power.all}";
        Show(hero, Hero, power.hero);
        Show(skill, Skill, power.skill);
        Show(castle, Castle, power.castle + power.parts);
        return allProperty = MathF.Pow(power.all, 3);
    }

    /// <summary>Slides in, then loses strength.</summary>
    /// <param name="speed">The strength lost in a second.</param>
    public IEnumerator Anim(bool isWinner, float speed)
    {
        var rect = Object.Rect;
        var outside = place.X + (posType == BigMapAttackInfoPosType.Left ? -1 : 1) * rect.Size.X * 2;
        rect.AnchoredPosition = place with { X = outside };
        yield return new WaitSeconds(SlideDelay);
        rect.Tween(Prop.AnchoredX, place.X, SlideTime).With(Ease.CircIn);
        yield return new WaitSeconds(Rest);
        for (var (time, left) = (0f, 1f); time <= DrainTime; time += Time.Delta)
        {
            if (!isWinner || left > LeastLeft) left = Math.Max(0, left - speed / allProperty * Time.Delta);
            slider.SizeDelta = full with { X = full.X * left };
            yield return null;
        }
        if (!isWinner) slider.SizeDelta = full with { X = 0 };
        yield return new WaitSeconds(SlideDelay);
    }

    protected override void OnWake() => (full, place) = (slider.SizeDelta, Object.Rect.AnchoredPosition);

    static void Show(SceneObject row, int title, int number)
    {
        row.Child("title")!.Get<Label>()!.Text = Language.Get(title);
        row.Child("number")!.Get<Label>()!.Text = number.ToString();
    }
}
