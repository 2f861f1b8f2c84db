using System.Collections;

namespace Keepfall.Game;

/// <summary>A unit is destroyed.</summary>
public sealed class NFDestroyEvent : INFSerializable
{
    /// <summary>The place of <see cref="target"/> among the serialized values.</summary>
    public const int TargetIndex = 3;

    /// <summary>The client that sent the event.</summary>
    public byte clientid;

    public NFTag tags = NFTag.Create("");
    public NFUnitInfo? from;
    public NFUnitInfo? target;

    /// <summary>The transition count of each of the unit's trees. The other client destroys the unit once its trees have caught up.</summary>
    public List<int> treeRunCounts = [];

    /// <summary>For a projectile that broke on what it hit: that unit.</summary>
    public NFUnitInfo? arrowPeneFromUnitInfo;

    public Hashtable? otherData;

    /// <summary>The fight time at which the event was created.</summary>
    [NonSerialized] public float times;

    /// <summary>For how many seconds the unit had been there at its owner; null before the event has arrived, and in replays that lack it.</summary>
    [NonSerialized] public float? age;

    /// <summary>It arrived as the relay's second destroy event.</summary>
    [NonSerialized] public bool destry2;

    /// <summary>Returns null when the target is null.</summary>
    /// <param name="deepClone">Copies the tags, so that later changes to them don't affect the event.</param>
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

    /// <summary>An event in which the unit destroys itself.</summary>
    public static NFDestroyEvent? OfItself(NFUnit unit, string tags = "") => Create(NFTag.Create(tags), unit.GetInfo(), unit.GetInfo(), deepClone: true);

    public override string ToString() => $"Destroy:from [{from}] to [{target}] tags:[{tags}]";
}
