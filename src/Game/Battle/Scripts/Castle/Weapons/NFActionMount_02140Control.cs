/*
 * Turns a "创建单位" notice into a watch on the new soldier, whose destroy event takes his record out
 * of the tree's list, and plays the attack.
 */
namespace Keepfall.Game;

/// <summary>The barracks: it takes each soldier off its list when he falls.</summary>
[Needs(Soldiers)]
public sealed class NFActionMount_02140Control : MachineScript
{
    const string Soldiers = "生成对象集合";

    readonly HashSet<NFUnitInfo> createdList = [];

    protected override void End() => createdList.Clear();

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "创建单位" || !Life.Alive) return;
        // A repeated notice for a record still in the set stops here, so the soldier isn't hooked
        // twice.
        if (Need<NFUnitInfo>(tree, "创建的单位") is not { destroyed: false, unit: NFServant soldier } record || !createdList.Add(record)) return;
        QelEvent<NFDestroyEvent?> fell = _ => Need<List<NFUnitInfo>>(Soldiers)?.Remove(record);
        While(soldier, () => soldier.OnMyDestroy += fell, () =>
        {
            soldier.OnMyDestroy -= fell;
            createdList.Remove(record);
        });
        PlayAttack();
    }
}
