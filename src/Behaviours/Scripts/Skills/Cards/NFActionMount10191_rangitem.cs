namespace Keepfall.Game;

/// <summary>The steam whistle. It resets what its trees remember, and at "ShowTip" floats the tree's "Tip" over its "ColliderUnit".</summary>
[Needs("IsStart", "ColliderUnitList")]
public sealed class NFActionMount10191_rangitem : UnitScript<NFRangeItem>
{
    protected override void Begin()
    {
        unit.SetP("IsStart", false);
        unit.SetP<List<NFUnitInfo>?>("ColliderUnitList", []);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "ShowTip" && Life.Alive) FloatingTip.Show(tree.GetDefP<string>("Tip", null), tree.GetDefP<NFUnitInfo>("ColliderUnit", null));
    }
}
