/*
 * Fills newPveCreateMonster from the world's creation events and hands that same list to
 * AITarget.JudgePveMonster, which runs as a routine for the hero. CloseMonsterJudge must get the
 * world that OpenMonsterJudge got, or AddMonster stays subscribed.
 */
namespace Keepfall.Game;

/// <summary>Follows the monsters of a fight, so that the hero can aim at the nearest.</summary>
public sealed partial class NFController
{
    QelRoutine? monsterOrder;

    public void OpenMonsterJudge(VyrWorld world)
    {
        newPveCreateMonster.Clear();
        world.createEvent += AddMonster;
        if (role is { } hero) this.RestartQelTask(ref monsterOrder, AITarget.JudgePveMonster(newPveCreateMonster, hero));
    }

    public void CloseMonsterJudge(VyrWorld world)
    {
        world.createEvent -= AddMonster;
        monsterOrder?.Stop();
        newPveCreateMonster.Clear();
    }

    void AddMonster(NFCreateUnitEvent creation)
    {
        if (creation.createUnit?.unit is not { } monster || monster is not (NFServant or NFEnemy)) return;
        newPveCreateMonster.Add(monster);
        monster.OnMyDestroy += Remove;

        // Unsubscribes itself too; if the list was cleared meanwhile, the removal finds nothing
        // and does no harm.
        void Remove(NFDestroyEvent? _)
        {
            monster.OnMyDestroy -= Remove;
            newPveCreateMonster.Remove(monster);
        }
    }
}
