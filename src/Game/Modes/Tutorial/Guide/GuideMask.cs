using System.Numerics;

namespace Keepfall.Game;

/// <summary>Takes all touches but those on what a guide has the player use.</summary>
public sealed class GuideMask : TouchArea, IPointerClick
{
    /// <summary>In the mask's own space.</summary>
    [RunTime] public Area open, alsoOpen;

    public event Action? Clicked;

    public override bool Touches(Vector2 point) => !open.Contains(point) && !alsoOpen.Contains(point);

    public void OnPointerClick(PointerEvent e) => Clicked?.Invoke();
}
