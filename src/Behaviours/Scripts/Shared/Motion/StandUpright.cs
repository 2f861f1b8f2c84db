using System.Numerics;

namespace Keepfall.Game;

/// <summary>On a picture that stands upright however its unit is turned. It only faces left or right.</summary>
public sealed class StandUpright : Component
{
    protected override void OnLateFrame() => Transform.Right = Transform.Parent?.Right.X < 0 ? -Vector3.UnitX : Vector3.UnitX;
}
