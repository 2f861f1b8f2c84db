namespace Keepfall.Game;

/// <summary>Base of servants that keep one target until it dies or leaves their sight. Their trees search; the owning client decides.</summary>
public abstract class TargetKeeper : UnitScript<NFServant>
{
    /// <summary>
    /// Updates the tree's "攻击目标": the old one stays while it is alive and in "检测集合", else the first candidate of "攻击集合" follows. The trees get a
    /// change as the notice "SyncTarget".
    /// </summary>
    protected NFUnitInfo? CheckTarget(NFActionTree tree)
    {
        var old = Need<NFUnitInfo>(tree, "攻击目标");
        var target = NFUnitInfoTools.CheckNoneOrDes(old) ? Need<List<NFUnitInfo>>(tree, "攻击集合")?.Find(IsCandidate) : old;
        if (!NFUnitInfoTools.CheckNoneOrDes(target) && Need<List<NFUnitInfo>>(tree, "检测集合")?.Contains(target!) != true) target = null;
        if (target == old) return target;
        tree.SetP("攻击目标", target);
        unit.NoticeToTreeEvent("SyncTarget", target);
        return target;
    }

    protected virtual bool IsCandidate(NFUnitInfo record) => true;
}
