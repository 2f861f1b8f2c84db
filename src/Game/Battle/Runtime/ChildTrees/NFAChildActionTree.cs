namespace Keepfall.Game;

/// <summary>Runs one subtree, once or in a loop.</summary>
public class NFAChildActionTree : ChildTreeAction
{
    [NFNodeId] public int 子树的起始ID, 子树的结束ID;
    [NFParam] public bool 子树循环;

    protected override IEnumerable<ChildTreeData> MakeParts() => [new(this, tree.actions[子树的起始ID], tree.actions[子树的结束ID], 子树循环, null)];
}
