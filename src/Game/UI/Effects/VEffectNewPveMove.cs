using System.Numerics;

namespace Keepfall.Game;

/// <summary>Scrolls the exploration map; logs an error if the map isn't open.</summary>
public sealed class VEffectNewPveMove() : VEffectProperty<UiRect, Vector2>(Prop.Anchored, "按锚点坐标移动 [大地图]: {1}=>{2}")
{
    protected override UiRect? Target => NewPveWidget.instance?.pveMap?.scroll.Content;

    protected override UiRect? Reach() => Target;

    protected override Tween TweenTo(Vector2 value)
    {
        if (Target is null) Log.Error("当前没有在大地图界面!");
        return base.TweenTo(value);
    }
}
