using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows a combo: one side's hits on the other's hero, until they pause.</summary>
public sealed class ComboCounter : Component
{
    /// <summary>The number climbs every so many frames.</summary>
    const int StepFrames = 4;

    /// <summary>Seconds without a hit until the combo ends.</summary>
    const float IdleLimit = 3;

    /// <summary>The count at which the number has its full size.</summary>
    const float FullSize = 20;

    int hits, shown, sinceStep;
    float sinceHit;

    public CanvasGroup plate = null!;
    public Label number = null!;
    public AddColorControl flash = null!;
    public Image img_redLight = null!;

    public void AddHit()
    {
        hits++;
        sinceHit = 0;
    }

    protected override void OnFrame()
    {
        if (hits == 0) return;
        sinceStep++;
        sinceHit += Time.Delta;
        if (shown < hits && sinceStep >= StepFrames) Step();
        else if (shown == hits && sinceHit > IdleLimit) End();
    }

    void Step()
    {
        sinceStep = 0;
        number.Text = HudNumbers.TwoDigits(++shown);
        plate.StopTweens();
        plate.Alpha = 1;
        plate.Object.Active = true;

        var size = new Vector3(Math.Min(1, .5f + .5f * shown / FullSize));
        number.Rect.StopTweens();
        number.Rect.LocalScale = size;
        number.Rect.AnchoredPosition = default;
        flash.InitFlashWhite();
        number.Rect.Tween(Prop.AnchoredY, 25, .04f).Repeat(2, LoopKind.Yoyo).WhenDone(() => flash.FlashWhite(200, timeRate: 3));

        img_redLight.Appear();
        img_redLight.Tween(Prop.Alpha, 0, .25f).After(.25f);
        img_redLight.Rect.StopTweens();
        img_redLight.Rect.LocalScale = size;
        img_redLight.Rect.Tween(Prop.Scale, 2 * size, .5f);
    }

    void End()
    {
        hits = shown = 0;
        flash.InitFlashWhite();
        number.Rect.Tween(Prop.Scale, number.Rect.LocalScale * 1.6f, .2f);
        plate.ShowFor(0, .2f);
    }
}
