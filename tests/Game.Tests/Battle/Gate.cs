namespace Keepfall.Game.Tests;

/// <summary>Runs a part of the tree that goes from node to node only while the gate is open.</summary>
public sealed class Gate : NFAChildActionTree
{
    public bool Open;

    protected override bool CheckCurrenAction(ChildTreeData part) => Open && base.CheckCurrenAction(part);
}
