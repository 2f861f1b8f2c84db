using System.Numerics;

namespace Keepfall.Game;

/// <summary>Sets a rectangle's anchors and pivot. Its offsets stay, so it moves or resizes.</summary>
public sealed class VControlAnchor : VControlBase
{
    public UiRect target = null!;
    public Vector2 anchorMax, anchorMin, pivot;

    public override void Apply()
    {
        var rect = Need(target);
        rect.AnchorMax = anchorMax;
        rect.AnchorMin = anchorMin;
        rect.Pivot = pivot;
    }

    public override void SetValue()
    {
        var rect = Need(target);
        anchorMax = rect.AnchorMax;
        anchorMin = rect.AnchorMin;
        pivot = rect.Pivot;
    }

    public override string GetName() => $"控制Anchored对齐方式 [{NameOf(target)}]";
}
