namespace Keepfall.Game;

/// <summary>The client that decides for the thunderbolt sends its motion.</summary>
public sealed class NFActionMount_00057 : UnitScript<NFRangeItem>
{
    protected override void Begin() => After(0, () => unit.trans?.SetType(Decides ? NFTransformType.Sender : NFTransformType.Reciver));
}
