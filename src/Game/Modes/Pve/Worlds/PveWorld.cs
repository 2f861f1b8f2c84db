/*
 * Runs one level's fight: wires the systems' events to the handlers of this class, sets up the
 * entity that carries the waves and end conditions, and hands the outcome to NewPveManager. The
 * end conditions and the kill counts they are judged by live in _endTaskComponent, which spawns,
 * harm and deaths all feed. When it raises endTaskCallBack, _EndTaskCallBack decides between win
 * and loss.
 */
using System.Globalization;

namespace Keepfall.Game;

/// <summary>The world of a level's monsters, from its first wave to the result. The other files of the class tie it to the fight's own units.</summary>
public sealed partial class PveWorld : VyrWorld
{
    NewPveData _selectData = null!;
    EndTaskComponent _endTaskComponent = null!;

    /// <summary>Raised for each monster and projectile that is gone.</summary>
    public event QelEvent<TSEntity>? removeEvent;

    /// <summary>The conditions of the level, and what they have counted.</summary>
    public EndTaskComponent EndTasks => _endTaskComponent;

    public void Open(NewPveData pveData, Component owner)
    {
        // Stored before the base opens the world, since CreateSpecialEntity reads the waves, time
        // and end conditions from it.
        _selectData = pveData;
        Open(owner);
    }

    /// <summary>For developers: wins at once, without boxes.</summary>
    public void OneKill()
    {
        if (isBreak) return;
        Log.Info("一键死亡");
        // Both tables are emptied so that the result carries no harm figures from an earlier
        // fight.
        NewPveManager.skillCreateHarmDic = [];
        NewPveManager.monsterCreateHarmDic = [];
        NewPveManager.EndFight(won: true, 0, _selectData.totalTime, "1");
    }

    protected override void CreateSystem()
    {
        // Monsters and the projectiles of far attacks share one handler, so both are announced as
        // units; the attack systems below that deal harm all go through _CreateHarm.
        AddSystem<CreateMonsterSystem>().createEvent += _CreateEvent;
        AddSystem<EndTaskSystem>();
        AddSystem<AnimationSystem>();
        AddSystem<HitSystem>();
        AddSystem<MonsterNearAttackSystem>().createHarm += _CreateHarm;
        AddSystem<ColliderAttackSystem>().createHarm += _CreateHarm;
        AddSystem<MonsterFarAttackSystem>().createEvent += _CreateEvent;
        AddSystem<BoomAttackSystem>().createHarm += _CreateHarm;
        AddSystem<DoubleHitSystem>().createHarm += _CreateHarm;
        AddSystem<FlyTrackSystem>();
        AddSystem<SelectEnemySystem>();
        AddSystem<MovementRestrictionsSystem>();
        AddSystem<EffectShowSystem>();
        AddSystem<CreateEffectSystem>();
        AddSystem<HpSliderSystem>();
        AddSystem<WaitAttackTimeSystem>();
        AddSystem<BeatBackSystem>();
        AddSystem<VyrBuffSystem>();
        AddSystem<ExplosiveSystem>();
        AddSystem<JudgeAttackSystem>();
        AddSystem<SoundSystem>();
        AddSystem<DeadSystem>().monsterDeadCallBack += _DeadJudge;
    }

    protected override void CreateSpecialEntity()
    {
        if (CreateEntity("PveEntity", "", EntityType.Function) is not { } level)
        {
            Log.Error("存在控制器");
            return;
        }
        level.Object.Active = true;
        _endTaskComponent = level.AddTsComponent<EndTaskComponent>();
        _endTaskComponent.endTaskCallBack += _EndTaskCallBack;
        _endTaskComponent.totalTime = _selectData.totalTime;
        _endTaskComponent.SetData(_selectData.endTask);
        var waves = level.AddTsComponent<CreateMonsterComponent>().dataList;
        foreach (var row in _selectData.monsterDatas) waves.Add(new(row));
        var endsWhenCleared = _endTaskComponent.EndTask.Exists(static task => task.secondType == EndTaskSecondType.ClearMonster);
        // A wave with a loopCount of 0 or less repeats, which contradicts a condition to clear all
        // monsters; this is only logged, and the level still starts.
        if (endsWhenCleared && waves.Exists(static wave => wave.loopCount <= 0))
            Log.Error("当前关卡及存在循环怪，有存在清理所有怪物的条件");
        // Counts the planned monsters up front, not as they appear. AddEnemy adds one for each
        // outside unit: waves of 10 and 5 give 15, and one such unit makes it 16.
        _endTaskComponent.createMonsterNumber = waves.Sum(static wave => wave.Total);
        level.AddTsComponent<WorldStatisticalComponent>();
        level.AddTsComponent<VyrBuffComponent>();
        _monsterDeadNumber.Clear();
        _boxNumber = 0;
    }

    void _EndTaskCallBack()
    {
        if (isBreak) return;
        // A loss outranks a win: if both kinds of condition hold at the same moment, the fight is
        // lost, and so it is if neither holds.
        var won = !Holds(EndTaskType.Lose) && Holds(EndTaskType.Win);
        var statistics = Find<WorldStatisticalComponent>()!;
        NewPveManager.skillCreateHarmDic = statistics.SkillCreateHarmDic;
        NewPveManager.monsterCreateHarmDic = statistics.MonsterCreateHarmDic;
        // The time loses its fraction, so 59.9 seconds count as 59. The invariant culture keeps a
        // point in the health whatever the device's language, as in "0.50".
        NewPveManager.EndFight(won, _boxNumber, (int)recordRunTime, _endTaskComponent.HealthLeft.ToString("F2", CultureInfo.InvariantCulture));

        bool Holds(EndTaskType type) => _endTaskComponent.EndTask.Exists(
            task => task.type == type && EndTaskSystem.JudgeGameEnd(task, _endTaskComponent, this));
    }
}
