using System.Collections;

namespace Keepfall.Game;

/// <summary>A unit is destroyed.</summary>
public sealed class NFDestroyEvent : INFSerializable
{
    /// <summary>The client that decided it.</summary>
    public byte clientid;

    public NFTag tags = NFTag.Create("");
    public NFUnitInfo? from;
    public NFUnitInfo? target;

    /// <summary>How often each tree of the unit had gone to another node. The other client waits until its trees have come as far.</summary>
    public List<int> treeRunCounts = [];

    /// <summary>Whose hardness it was on which a projectile broke.</summary>
    public NFUnitInfo? arrowPeneFromUnitInfo;

    public Hashtable? otherData;

    /// <summary>The fight time when it was decided.</summary>
    [NonSerialized] public float times;

    [NonSerialized] public bool destry2;

    /// <summary>Null without a target.</summary>
    /// <param name="deepClone">Later changes of the tags don't count.</param>
    public static NFDestroyEvent? Create(NFTag tags, NFUnitInfo? from, NFUnitInfo? target, NFUnitInfo? arrowPeneFromUnitInfo = null, bool deepClone = false)
    {
        if (from is null) Log.Info("存在空的销毁来源:" + target?.templateId);
        if (target is null)
        {
            Log.Info("存在空的销毁目标:" + from?.templateId);
            return null;
        }
        return new()
        {
            tags = deepClone ? tags.DeepClone() : tags.Clone(),
            from = from,
            target = target,
            treeRunCounts = target.unit.Live()?.actionTrees.ConvertAll(static tree => tree.changeActionCount) ?? [],
            arrowPeneFromUnitInfo = arrowPeneFromUnitInfo,
            times = QelFixedUpdateManager.time,
        };
    }

    public override string ToString() => $"Destroy:from [{from}] to [{target}] tags:[{tags}]";
}
