using System.Numerics;

namespace Keepfall.Game;

/// <summary>The stroke that the player is drawing in stopped time.</summary>
public sealed class NFActionMount_33001LineShow : Component
{
    /// <summary>Holds all pictures; one of its units along x is a line scale.</summary>
    public Transform current = null!;

    /// <summary>The band, drawn one unit long around its origin.</summary>
    public Transform mask = null!;

    /// <summary>Marks the moving end.</summary>
    public Transform? tip;

    float _lineScale = 1;

    SpriteVisual Band => field ??= mask.Object.FindBelow<SpriteVisual>(inactiveToo: true)!;

    public void Init(float lineScale)
    {
        _lineScale = lineScale;
        current.LocalScale = new(lineScale, 1, 1);
        Hidden();
    }

    public void Hidden() => current.Object.Active = false;

    public void Show(Vector3 start, Vector3 target)
    {
        var way = (target - start).XY();
        var size = way.Length() / _lineScale;
        current.Object.Active = true;
        Transform.Position = start.SetZ(0);
        Transform.WorldAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        mask.LocalPosition = new(size / 2, 0, 0);
        mask.LocalScale = mask.LocalScale.SetX(size + 1);
        Band.Repeats = new(size + 1, 1);
        tip?.SetLocalPosX(size);
    }
}
