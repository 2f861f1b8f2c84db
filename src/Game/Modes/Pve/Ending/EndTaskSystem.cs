/*
 * Runs the level's clock down and judges its End and Lose conditions in each tick, from the
 * counters that EndTaskComponent gathers. Update raises endTaskCallBack for the first condition
 * that holds. It passes over Win conditions, which JudgeGameEnd can judge for any caller that has
 * the component and the world. MistakeOf screens out senseless pairs of condition and type before
 * a counter is read.
 */
using static Keepfall.Game.EndTaskSecondType;

namespace Keepfall.Game;

/// <summary>Ends the level as soon as one of its conditions says so.</summary>
public sealed class EndTaskSystem : TSSystem<EndTaskComponent>
{
    /// <summary>Whether a condition holds now. What must not be exceeded wins below its limit, and ends the level from there on.</summary>
    /// <returns>Always false, with an error in the log, for a condition that makes no sense as one of its kind.</returns>
    public static bool JudgeGameEnd(EndTaskData task, EndTaskComponent level, TSWorld world)
    {
        if (MistakeOf(task, level) is { } mistake)
        {
            // It is judged in every tick.
            if (level.mistakes.Add(mistake)) Log.Error(mistake);
            return false;
        }
        var wins = task.type == EndTaskType.Win;
        // A counter without an entry reads as 0, so UseSkillMaxTimes holds for a skill never used.
        // StageClearTime compares the time spent: 180 seconds in all with 100 left gives 80, which
        // meets a value of 90.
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
            EnemyRoleDead => level.enemyRoleHp.TrueForAll(static hero => hero.Destroyed || hero.hp <= 0),
            _ => throw new ArgumentOutOfRangeException(nameof(task), task.secondType, null),
        };

        // With a count of 3, a Win condition holds from 0 to 3 and the others from 3 up, so at
        // exactly 3 both hold.
        bool IsWithin(int number) => wins ? number <= task.count : number >= task.count;
    }

    protected override void Update(EndTaskComponent level)
    {
        if (!level.isInit)
        {
            // Init sets the clock to the full time and collects the enemy heroes, so nothing can
            // be judged before it.
            level.Init(NFFight.current!);
            return;
        }
        // Lowered before the judging, so TotalTimeOver holds in the very tick in which the time
        // runs out.
        level.totalCountTime -= TSWorld.baseUpdateTime;
        foreach (var task in level.EndTask)
        {
            if (task.type == EndTaskType.Win || !JudgeGameEnd(task, level, world)) continue;
            level.endTaskCallBack?.Invoke();
            // One call a tick is enough, even if several conditions hold; the first in the list
            // makes it.
            return;
        }
    }

    /// <summary>
    /// Null means that the condition can be judged. The check for missing enemy heroes matters
    /// because TrueForAll is true for an empty list, which would end the level at once.
    /// </summary>
    static string? MistakeOf(EndTaskData task, EndTaskComponent level) => (task.secondType, task.type) switch
    {
        (StageClearTime, not EndTaskType.Win) => "失败或者结束条件中出现了通关用时条件",
        (DestroyEnemy, EndTaskType.Lose) => "失败条件中包含击杀怪物数量",
        (AbilityToDealDamage, EndTaskType.Lose) => "失败条件中包含技能造成的伤害量",
        (UseCastleNumber, not EndTaskType.Win) => "失败或结束条件中出现了使用指定组件数量的条件",
        (CantUseSkill, not EndTaskType.Win) => "失败或结束条件中出现了不使用某个技能的条件",
        (UseSkillMaxTimes, not EndTaskType.Win) => "失败或结束条件中出现了使用某技能不超过多少的条件",
        (UseSkillMinTimes, not EndTaskType.Win) => "失败或结束条件中出现了最少使用某技能多少次的条件",
        (SpecialDestroyCastle, not EndTaskType.Win) => "失败或结束条件中出现了使用特殊组件数量的条件",
        (TotalTimeOver, EndTaskType.Win) => "胜利条件中出现了时间结束条件",
        (EnemyRoleDead, EndTaskType.Lose) => "失败条件中出现了敌方英雄死亡的条件",
        (EnemyRoleDead, _) when level.enemyRoleHp.Count == 0 => "没有配置敌方英雄但是有敌方英雄死亡的条件",
        _ => null,
    };

    static bool HasMonsters(TSWorld world)
    {
        // A monster's components stay in AddComponents for its first tick in this list, so without
        // findAdd it would be overlooked. A dead monster counts until its entity is removed.
        foreach (var entity in world._EntityList)
            if (entity.GetTsComponent<HpComponent>(findAdd: true) is { type: SelfType.Monster }) return true;
        return false;
    }
}
