using System.Numerics;

namespace Keepfall.Game;

/// <summary>Takes the size of its active children and the paddings when it is told to.</summary>
public sealed class AutoSize : Component
{
    public float paddingTop, paddingBottom, paddingLeft, paddingRight;

    public void SetSize() => Object.Rect.AotuSize(false, paddingLeft, paddingRight, paddingTop, paddingBottom);

    public Vector2 GetAutoSize() => Object.Rect.GetAutoSize(false, paddingLeft, paddingRight, paddingTop, paddingBottom);
}
