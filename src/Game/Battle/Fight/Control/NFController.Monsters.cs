using System.Collections;

namespace Keepfall.Game;

/// <summary>Follows the monsters of an exploration fight, so that the hero can aim at the nearest.</summary>
public sealed partial class NFController
{
    QelRoutine? monsterOrder;

    public void OpenMonsterJudge(PveWorld world)
    {
        newPveCreateMonster.Clear();
        world.createEvent += AddMonster;
        world.removeEvent += RemoveMonster;
        if (role is { } hero) this.RestartQelTask(ref monsterOrder, AITarget.JudgePveMonster(newPveCreateMonster, hero));
    }

    public void CloseMonsterJudge(PveWorld world)
    {
        world.createEvent -= AddMonster;
        world.removeEvent -= RemoveMonster;
        monsterOrder?.Stop();
        newPveCreateMonster.Clear();
    }

    void AddMonster(NFCreateUnitEvent creation)
    {
        if (creation.createUnit?.unit is NFServant monster) newPveCreateMonster.Add(monster);
    }

    void RemoveMonster(TSEntity entity)
    {
        if (entity.Get<NFServant>() is { } monster) newPveCreateMonster.Remove(monster);
    }
}
