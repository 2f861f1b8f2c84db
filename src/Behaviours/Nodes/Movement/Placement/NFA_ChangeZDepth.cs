namespace Keepfall.Game;

/// <summary>A component, not a node: puts a part of a unit in front.</summary>
public sealed class NFA_ChangeZDepth : UnitPartAdjuster
{
    protected override void Adjust(NFUnit unit) => Transform.LocalPosition = new(0, 0, -5);
}
