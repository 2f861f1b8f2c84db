/*
 * Ties the endless hop to the enabled state: enabling notes the resting height before the tween
 * moves it, disabling stops and restores.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets an upgrade arrow hop.</summary>
public sealed class ArrowHop : Component
{
    Tween hop;
    float rest;

    protected override void OnEnable()
    {
        rest = Object.Rect.AnchoredPosition.Y;
        hop = Object.Rect.ArrowAnim();
    }

    protected override void OnDisable()
    {
        hop.Stop();
        Object.Rect.SetAnchoredPosY(rest);
        Transform.LocalScale = Vector3.One;
    }
}
