using System.Numerics;

namespace Keepfall.Game;

/// <summary>Grows a little while the pointer is over it.</summary>
public sealed class HoverMotion : Component, IPointerEnter, IPointerExit
{
    const float Seconds = .1f;

    public float scale = 1.12f;

    public void OnPointerEnter(PointerEvent e) => Grow(scale);

    public void OnPointerExit(PointerEvent e) => Grow(1);

    void Grow(float to) => Transform.Tween(Prop.Scale, new Vector3(to, to, 1), Seconds);
}
