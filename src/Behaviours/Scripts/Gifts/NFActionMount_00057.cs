namespace Keepfall.Game;

/// <summary>Makes the thunderbolt's owning client the sender of its motion.</summary>
public sealed class NFActionMount_00057 : UnitScript<NFRangeItem>
{
    protected override void Begin() => After(0, () => unit.trans?.SetType(Decides ? NFTransformType.Sender : NFTransformType.Reciver));
}
