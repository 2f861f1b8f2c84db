using System.Numerics;

namespace Keepfall.Game;

/// <summary>Stretches the thunderbolt's collider and picture down to the height of "目标位置".</summary>
[Needs("目标位置")]
public sealed class NFActionMount_00057Control : UnitScript
{
    /// <summary>One world unit long, along its x axis.</summary>
    public Transform changeTrans = null!;

    protected override void Begin()
    {
        // Otherwise it would strike with the length left from its previous use.
        Stretch(.01f);
        After(0, () => Stretch(MathF.Abs(Need<Vector3>("目标位置").Y - Transform.Position.Y)));
    }

    void Stretch(float height)
    {
        var col = Get<BoxShape>()!;
        col.Offset = col.Offset.SetY(-height / 2);
        col.Size = col.Size.SetY(height);
        changeTrans.LocalScale = changeTrans.LocalScale.SetX(height);
    }
}
