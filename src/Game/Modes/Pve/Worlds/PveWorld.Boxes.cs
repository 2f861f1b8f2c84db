namespace Keepfall.Game;

/// <summary>The boxes that the monsters of the waves drop.</summary>
public sealed partial class PveWorld
{
    /// <summary>By a monster's row: how many died since the last box.</summary>
    readonly Dictionary<int, int> _monsterDeadNumber = [];

    int _boxNumber;

    /// <summary>The enemies of stages bring none.</summary>
    public bool HasBoxes => _selectData.monsterDatas.Exists(static wave => wave.boxPrizeWidget > 0);

    /// <summary>Raised for each box, with the monster that drops it and the number so far.</summary>
    public event QelEvent<TSEntity, int>? boxEvent;

    void _DeadJudge(TSEntity entity)
    {
        if (entity.GetTsComponent<BaseInfoComponent>() is { classType: SelfType.Monster, type: BaseInfoComponent.CreateType.Level } info
            && DropsBox(info.createId))
            boxEvent?.Invoke(entity, ++_boxNumber);
        removeEvent?.Invoke(entity);
    }

    bool DropsBox(int monster)
    {
        const int Percent = 100;
        if (_selectData.monsterDatas.Find(wave => wave.ID == monster) is not { boxPrizeWidget: > 0 } wave) return false;
        var failed = _monsterDeadNumber.GetValueOrDefault(monster);
        var drops = NFFight.Chance * Percent <= wave.boxPrizeWidget || failed >= Math.Max(1, wave.boxPrizeBaseNumber);
        _monsterDeadNumber[monster] = drops ? 0 : failed + 1;
        return drops;
    }
}
