using System.Numerics;

namespace Keepfall.Game;

/// <summary>The picture of a part that hangs under the pointer.</summary>
public sealed class CastleCoreShowObjectData : Component
{
    /// <summary>Degrees by which it leans at most, and how much for each unit that it moves.</summary>
    const float MostLean = 6, LeanPerUnit = 12;

    float lean;

    [RunTime] public NFCastleItemConfig config = null!;

    /// <summary>From the middle of its main cell to its own middle.</summary>
    [RunTime] public Vector3 offset;

    /// <summary>Moves its middle, against whose motion it leans.</summary>
    public void MoveTo(Vector3 middle)
    {
        lean = Math.Clamp(lean + (Transform.Position.X - middle.X) * LeanPerUnit, -MostLean, MostLean);
        Transform.Position = middle;
    }

    protected override void OnFrame()
    {
        lean *= MathF.Exp(-10 * Time.Delta);
        Transform.LocalAngles = new(0, 0, lean);
    }
}
