namespace Keepfall.Game;

/// <summary>The row of a hero's skins: centred while they fit, otherwise it scrolls and arrows show where there are more.</summary>
public sealed class SkinStrip : Component
{
    const int MostCentred = 3;
    const float Slack = 5;

    public ScrollView skinScrollView = null!;
    public SceneObject skinLeftArrow = null!, skinRightArrow = null!;

    /// <summary>The width of a skin with its gap.</summary>
    public float step = 108;

    float Overhang => skinScrollView.Content.Size.X - skinScrollView.Object.Rect.Size.X;

    public void Fit(int skins)
    {
        var content = skinScrollView.Content;
        skinScrollView.Stop();
        skinScrollView.Horizontal = skins > MostCentred;
        content.SetSize(content.Size with { X = skinScrollView.Horizontal ? skins * step : skinScrollView.Object.Rect.Size.X });
        content.AnchoredPosition = default;
        ShowArrows();
    }

    protected override void OnWake() => skinScrollView.Moved += _ => ShowArrows();

    void ShowArrows()
    {
        var x = skinScrollView.Content.AnchoredPosition.X;
        skinLeftArrow.Active = x < -Slack;
        skinRightArrow.Active = x > Slack - Overhang;
    }
}
