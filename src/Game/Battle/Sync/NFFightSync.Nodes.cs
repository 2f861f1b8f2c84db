using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The events that start synchronised nodes. After network lag many arrive at once, and each would make its tree skip the nodes before it. So a
/// packet first waits for the local tree to reach its node.
/// </summary>
public sealed partial class NFFightSync
{
    /// <summary>The most steps that a packet waits for the local tree to catch up with the sender's.</summary>
    const int LongestWaitForTree = 25;

    static bool Action(Hashtable ht, int waited)
    {
        var info = SubjectOf(ht);
        if (info.syncClose || info.KeepEarly(ht)) return true;
        var isOwn = IsOwn(ht);
        var tree = TreeOf(info, ht);
        // Another tree of the unit may be about to give it the skill that this one belongs to, after a packet that came along and waits itself.
        if (!isOwn && tree is null && info.unit.Live() is { skillInfos.Count: > 0 } && waited < 2 * LongestWaitForTree) return false;
        if (!isOwn && tree is { Active: true } && ht[K_Data] is Hashtable data)
        {
            var lag = QelFixedUpdateManager.time - TimeOf(ht);
            var node = tree.actions.GetValueOrDefault(ht.GetVal<int>(K_ActionId)) as NFActionSync;
            if (IsBehind(tree, data)) tree.CheckOnce();
            // A running node gets as much time here as it had at the sender.
            var isEarly = IsBehind(tree, data) && tree.currentAction is { Active: true } && lag < tree.packetLag;
            if (waited < LongestWaitForTree && (isEarly || node?.NamesComingUnit(data) == true)) return false;
            tree.packetLag = lag;
        }
        StartAction(info, ht);
        return true;
    }

    /// <summary>This client made the event, and not before a restart.</summary>
    static bool IsOwn(Hashtable ht) => !OnlyLooksOn && ht.GetVal<byte>(K_Client_Send) == NFFight.current!.clientId;

    static bool IsBehind(NFActionTree tree, Hashtable data) => tree.changeActionCount < data.GetVal(NFActionSync.K_TreeRunCount, 0);

    static NFActionTree? TreeOf(NFUnitInfo info, Hashtable ht) => info.unit.Live()?.actionTrees.ElementAtOrDefault(ht.GetVal<int>(K_TreeIndex));

    /// <summary>Starts the node of a unit that an event is about.</summary>
    internal static void StartAction(NFUnitInfo info, Hashtable ht)
    {
        if (info.unit.Live() is not { } unit)
        {
            if (!info.destroyed && ht[K_Data] is Hashtable) LogFault($"{info.templateId}---找不到单位:{HashtableTool.ToJson(ht, 0)}");
            return;
        }
        var (index, id) = (ht.GetVal<int>(K_TreeIndex), ht.GetVal<int>(K_ActionId));
        var tree = TreeOf(info, ht);
        // A stopped tree has given its nodes back to the pool; they may be another unit's by now.
        if (tree is { Active: false }) return;
        // While the other client was silent, this one gave a borrowed skill back that the other still cast.
        if (tree is null && unit.HadSkillTree(index)) return;
        var action = tree?.actions.GetValueOrDefault(id);
        if (action is NFActionSync node && ht.GetVal<Hashtable>(K_Data) is { } data) node.Recive(data, ht.GetVal<int>(K_SyncId), IsOwn(ht));
        else
        {
            var missing = tree is null ? "找不到行为树" : "找不到行为";
            LogFault($"{missing}:单位{info},树{index}({tree?.name}),行为{id}({action?.GetType().Name})\r\n{HashtableTool.ToJson(ht, 0)}");
        }
    }
}
