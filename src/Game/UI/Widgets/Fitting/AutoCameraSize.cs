using System.Numerics;

namespace Keepfall.Game;

/// <summary>Scales the view size of this object's camera with the object's world scale.</summary>
public sealed class AutoCameraSize : Component
{
    /// <summary>The world scale at which the camera's half height is <see cref="size"/>.</summary>
    public float scale = 1;
    public float size = 5;

    float WorldScale => Vector3.Distance(Transform.PointToWorld(Vector3.UnitX), Transform.Position);

    public void SetSize() => Get<Camera>()!.HalfHeight = WorldScale * size / scale;

    /// <summary>Stores the present scale and view size as the baseline.</summary>
    public void GetSize()
    {
        scale = WorldScale;
        size = Get<Camera>()!.HalfHeight;
    }

    protected override void OnStart() => SetSize();
}
