namespace Keepfall.Game;

/// <summary>What a held castle makes in an hour, in a bubble over it. It is as large at any zoom of the map.</summary>
public sealed class CastleBuildResourceTip : Component
{
    const float GrowTime = .3f;

    public Image iconTemp = null!;
    public Label buildNumberText = null!;

    public void Load(CastleYield yield)
    {
        iconTemp.Sprite = ZResTool.GetToolIcon(yield.Item);
        buildNumberText.Text = "x" + yield.PerHour;
        if (!Object.Active) Transform.LocalScale = default;
        Object.Active = true;
        Grow(BigMapWidget.instance!.bigMapScaleSlider.Value);
    }

    public void Hide()
    {
        if (Object.Active) Grow(0).WhenDone(() => Object.Active = false);
    }

    Tween Grow(float scale)
    {
        Transform.StopTweens();
        return Transform.Tween(Prop.Zoom, scale, GrowTime);
    }
}
