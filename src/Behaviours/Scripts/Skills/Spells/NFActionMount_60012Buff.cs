using System.Numerics;

namespace Keepfall.Game;

/// <summary>Puts the buff's picture in front of the unit that bears it.</summary>
public sealed class NFActionMount_60012Buff : UnitScript<NFBuff>
{
    const float Depth = 3;

    public Transform effectTrans = null!;

    protected override void Begin() => effectTrans.Position = Transform.Position + Vector3.UnitZ * ViewDepth.Towards(Depth);
}
