using System.Numerics;

namespace Keepfall.Game;

static class Heading
{
    /// <summary>The rotation that points a drawing's x axis along a direction and keeps its top up.</summary>
    public static Quaternion Along(Vector2 direction) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitY, direction.X < 0 ? MathF.PI : 0)
        * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(direction.Y, MathF.Abs(direction.X)));
}
