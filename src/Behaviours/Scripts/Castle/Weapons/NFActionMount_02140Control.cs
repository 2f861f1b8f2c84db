namespace Keepfall.Game;

/// <summary>The barracks: it takes each soldier off its list when he falls. On the roads of the castle challenge it makes soldiers who keep to them.</summary>
[Needs(Soldiers, Kind)]
public sealed class NFActionMount_02140Control : MachineScript
{
    const string Soldiers = "生成对象集合", Kind = "士兵ID", OfDuels = "YP_02141", OfRoads = "YP_CastleCore_Factory_Solider_1";

    readonly HashSet<NFUnitInfo> createdList = [];

    protected override void Begin()
    {
        base.Begin();
        unit.SetP(Kind, CastleCoreController.Current is null ? OfDuels : OfRoads);
    }

    protected override void End() => createdList.Clear();

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "创建单位" || !Life.Alive) return;
        if (Need<NFUnitInfo>(tree, "创建的单位") is not { destroyed: false, unit: NFServant soldier } record || !createdList.Add(record)) return;
        StageCastleCoreFactory.SendToRoad(unit, soldier);
        QelEvent<NFDestroyEvent?> fell = _ => Need<List<NFUnitInfo>>(Soldiers)?.Remove(record);
        While(soldier, () => soldier.OnMyDestroy += fell, () =>
        {
            soldier.OnMyDestroy -= fell;
            createdList.Remove(record);
        });
        PlayAttack();
    }
}
