using static Keepfall.Game.EndTaskSecondType;

namespace Keepfall.Game;

/// <summary>Ends the level as soon as one of its conditions says so.</summary>
public sealed class EndTaskSystem : TSSystem<EndTaskComponent>
{
    /// <summary>Whether a condition holds now. What must not be exceeded wins below its limit, and ends the level from there on.</summary>
    public static bool JudgeGameEnd(EndTaskData task, EndTaskComponent level, TSWorld world)
    {
        var wins = task.type == EndTaskType.Win;
        return task.secondType switch
        {
            ClearMonster => level.destroyMonsterNumber >= level.createMonsterNumber && !HasMonsters(world),
            ResidueBlood => wins ? level.HealthLeft * 100 >= task.count : level.HealthLeft * 100 <= task.count,
            DestroyCastle => IsWithin(level.destroyCastleNumber.Values.Sum()),
            StageClearTime => level.totalTime - level.totalCountTime <= task.value,
            DestroyEnemy => level.destroyMonsterNumber >= task.count,
            AbilityToDealDamage => level.skillCreateDamage.GetValueOrDefault(task.value) >= task.count,
            UseCastleNumber or SpecialDestroyCastle => level.createCastleNumber.GetValueOrDefault(task.value) >= task.count,
            CantUseSkill => !level.useSkillNumber.ContainsKey(task.value),
            UseSkillMaxTimes => level.useSkillNumber.GetValueOrDefault(task.value) <= task.count,
            UseSkillMinTimes => level.useSkillNumber.GetValueOrDefault(task.value) >= task.count,
            NumberOfAttacks => IsWithin(level.numberOfAttacks),
            TotalTimeOver => level.totalCountTime <= 0,
            EnemyRoleDead => level.enemyRoleHp.Count > 0 && level.enemyRoleHp.TrueForAll(static hero => hero.Destroyed || hero.hp <= 0),
            _ => throw new ArgumentOutOfRangeException(nameof(task), task.secondType, null),
        };

        bool IsWithin(int number) => wins ? number <= task.count : number >= task.count;
    }

    protected override void Update(EndTaskComponent level)
    {
        if (!level.isInit) level.Init(NFFight.current!);
        level.totalCountTime -= TSWorld.baseUpdateTime;
        foreach (var task in level.EndTask)
        {
            if (task.type == EndTaskType.Win || !JudgeGameEnd(task, level, world)) continue;
            level.endTaskCallBack?.Invoke();
            return;
        }
    }

    static bool HasMonsters(TSWorld world)
    {
        foreach (var entity in world._EntityList)
            if (entity.GetTsComponent<HpComponent>(findAdd: true) is { type: SelfType.Monster }) return true;
        return false;
    }
}
