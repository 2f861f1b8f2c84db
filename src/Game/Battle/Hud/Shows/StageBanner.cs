namespace Keepfall.Game;

/// <summary>Announces double energy and overtime with a clock and a plate.</summary>
public sealed class StageBanner : Component
{
    public enum Stage
    {
        DoubleEnergy,
        Overtime,
    }

    /// <summary>Seconds from <see cref="Show"/> until it is gone.</summary>
    public const float Duration = Hold + Fade;

    const float Hold = 1.5f, Fade = .3f;

    public CanvasGroup group = null!;
    public Image imgClock = null!, imgClockHand = null!, imgStageTip = null!;
    public Label title = null!;

    /// <summary>By <see cref="Stage"/>.</summary>
    public Sprite[] clockSps = [], clockHandSps = [], stageTipSps = [];

    public void Show(Stage stage, string text)
    {
        title.Text = text;
        imgStageTip.Sprite = stageTipSps[(int)stage];
        ShowOnOrigin(imgClock, clockSps[(int)stage]);
        ShowOnOrigin(imgClockHand, clockHandSps[(int)stage]);
        group.ShowFor(Hold, Fade);

        Prop.AnchoredX.Set(imgStageTip.Rect, -150);
        imgStageTip.Rect.Tween(Prop.AnchoredX, 0, .4f).With(Ease.BackOut);
        var clock = imgClock.Transform.Parent!;
        clock.ScaleFrom(.8f, .2f);
        clock.Tween(Prop.Scale, new(3), Fade).After(Hold);
        imgClockHand.Transform.LocalAngles = default;
        imgClockHand.Transform.TweenTurn(new(0, 0, -360), 1.25f).With(Ease.QuadInOut);
    }

    /// <summary>The drawings have their origins in the middle of the dial.</summary>
    static void ShowOnOrigin(Image image, Sprite sprite)
    {
        image.Sprite = sprite;
        image.TakeSpriteSize();
        image.Rect.Pivot = -sprite.Box.Min / sprite.Box.Size;
    }
}
