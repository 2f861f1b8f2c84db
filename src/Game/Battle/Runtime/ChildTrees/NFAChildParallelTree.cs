namespace Keepfall.Game;

/// <summary>Runs several subtrees in parallel. Each list has one element per subtree.</summary>
public sealed class NFAChildParallelTree : ChildTreeAction
{
    [NFNodeId] public List<int> 子树的起始ID组 = [], 子树的结束ID组 = [];
    [NFParam] public List<bool> 子树循环组 = [];

    /// <summary>Break conditions of looping subtrees, evaluated at their exits.</summary>
    [NFLogic] public List<string> 子树中断条件 = [];

    protected override IEnumerable<ChildTreeData> MakeParts() =>
        子树的起始ID组.Select((entry, i) => new ChildTreeData(this, tree.actions[entry], tree.actions[子树的结束ID组[i]], 子树循环组[i], 子树中断条件.ElementAtOrDefault(i)));
}
