/*
 * Turns the entries of each CreateMonsterComponent into monster entities. Update sends wave
 * entries that are due straight to Create, while Summon first puts an entry through its summoner's
 * state, an animation and a delay. _CreateMonster builds the entity from its table row and may
 * give it a CreateMonsterComponent of its own, which the same Update handles once the monster has
 * joined the world. Create and AddSummons also raise createMonsterNumber in the level's
 * EndTaskComponent, which EndTaskSystem compares with the number of dead, so a summoned monster
 * must be counted exactly once.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Brings the monsters: the waves of the level when their time has come, and what monsters call.</summary>
public sealed class CreateMonsterSystem : TSSystem<CreateMonsterComponent>
{
    /// <summary>
    /// GrowthAt clamps the level to 1 through 99 before it indexes the growth parameters, so level
    /// 0 reads entry 1 and level 120 reads entry 99.
    /// </summary>
    const int HighestLevel = 99;

    /// <summary>Raised for each monster.</summary>
    public event QelEvent<TSEntity>? createEvent;

    /// <summary>The health of a monster of a row at a level.</summary>
    public static float HealthOf(Hashtable row, int level) => row.GetVal("hp", 0f) * GrowthOf(row, level);

    /// <summary>The factor of health and damage.</summary>
    public static float GrowthAt(int quality, int level) => GamePara.GetMonsterLvUpParams(quality)![Math.Clamp(level, 1, HighestLevel)];

    protected override void Update(CreateMonsterComponent component)
    {
        foreach (var data in component.dataList)
        {
            if (data.type == CreateMonsterData.CreateMonsterType.Summon) Summon(component, data);
            else if (world.recordRunTime >= data.levelCreateTime && data.JudgeCreateInfo()) Create(component, data);
        }
    }

    void Summon(CreateMonsterComponent component, CreateMonsterData data)
    {
        if (component.GetEntityComponent<HpComponent>() is not { } summoner) return;
        // The dead call only what their death brings.
        var atDeath = data.conditionType == CreateMonsterData.MonsterSummonConditionType.Dead;
        if (summoner.isDead != atDeath || !data.JudgeSummonCondition(summoner, world.recordRunTime) || !data.JudgeCreateInfo()) return;
        // Dizziness holds back only the calls of the living; a call at death goes through.
        if (!atDeath && component.GetEntityComponent<BuffComponent>()?.IsDizzy == true) return;
        if (!data.waitAnim) AnimationSystem._CreateAnimData(component, data);
        // Until the animation plays and the delay is over, each tick ends here and the next
        // repeats the checks above, so a summoner that dies meanwhile doesn't finish a call of the
        // living.
        if (!data.isPlayAnim || !data.DelayIsOver()) return;
        // Read after the delay, so the monster gets the summon point's present place, not the one
        // it had when the animation began.
        data.createPos = component.summonPoint.Position;
        Create(component, data);
    }

    void Create(CreateMonsterComponent component, CreateMonsterData data)
    {
        if (_CreateMonster(data) is null) return;
        // AddSummons has counted calls at death in advance. Counting them here too would turn
        // three such monsters into six, and ClearMonster would wait for deaths that can't come.
        if (data is { type: CreateMonsterData.CreateMonsterType.Summon, conditionType: not CreateMonsterData.MonsterSummonConditionType.Dead }) AddToLevel(1);
        data.AddCreateNumber(animated: data.animName.Length > 0 && component.GetEntityComponent<AnimationComponent>() is not null);
    }

    /// <summary>Makes one monster; null without a template.</summary>
    TSEntity? _CreateMonster(CreateMonsterData data)
    {
        if (world.CreateEntity(data.templateid, data.skin, EntityType.Monster) is not { } monster)
        {
            Log.Error($"生成错误 {data.templateid}");
            return null;
        }
        monster.Transform.Position = data.NextPlace;
        monster.Object.Active = true;
        var info = monster.AddTsComponent<BaseInfoComponent>();
        info.SetData(data);
        info.createPos = data.NextPlace.XY();
        var flight = monster.AddTsComponent<FlyTrackComponent>();
        var health = monster.AddTsComponent<HpComponent>();
        var animation = monster.AddTsComponent<AnimationComponent>();
        var statistics = monster.AddTsComponent<SelfStatisticalComponent>();
        monster.AddTsComponent<BuffComponent>();

        var row = GamePara.pveMonster[data.summonId];
        info.quality = row.GetVal("quality", 0);
        info.lvUpParam = GrowthOf(row, data.level);
        (info.hpRate, info.attackRate) = (data.hpRate, data.attackRate);
        health.type = SelfType.Monster;
        // With hp 200 in the row, a growth of 1.5 and an hpRate of 2, the monster starts with 600
        // of 600. BeatBackComponent is given maxHp below, so this has to come first.
        health.hp = health.maxHp = data.hpRate * HealthOf(row, data.level);
        health.firm = row.GetVal("jiangu", 0);
        health.mandatoryDeadTime = row.GetVal("death_time", 0f);
        animation.SetAnimName(row.GetVal("action_name", ""));
        if (row.GetVal("stop_move", "") is { Length: > 0 } limits) monster.AddTsComponent<MovementRestrictionsComponent>().SetMoveRestrictions(limits);
        if (row.GetVal("back_info", "") is { Length: > 0 } back)
            monster.AddTsComponent<BeatBackComponent>().SetData(back, row.GetVal("back_speed", ""), row.GetVal("back_trail", ""), health.maxHp);
        flight.SetData(row.GetVal("fly_trail", 0));
        flight.Resume(SetFlyTrackType.Normal);
        // Only monsters of type Level wait before they attack; a summoned one gets no such
        // component even if its row has a time.
        if (data.type == CreateMonsterData.CreateMonsterType.Level && row.GetVal("start_attack_time", 0f) is > 0 and var wait)
            monster.AddTsComponent<WaitAttackTimeComponent>().countTime = wait;

        AddAttacks(monster, row, info, statistics);
        if (row.GetVal("zhaohuan_id", "").Length > 0) AddSummons(monster, CreateMonsterData.SummonsOf(row, data, statistics));
        if (row.GetVal("effect_info", "") is { Length: > 0 } effects) monster.AddTsComponent<CreateEffectComponent>().SetData(effects);
        if (row.GetVal("sounds", "") is { Length: > 0 } sounds) monster.AddTsComponent<SoundComponent>().SetData(sounds);
        AddBar(data, row, health);
        // Raised last, so that listeners find the components filled. Those are still in
        // AddComponents, so GetTsComponent sees them only with findAdd.
        createEvent?.Invoke(monster);
        return monster;
    }

    static float GrowthOf(Hashtable row, int level) => GrowthAt(row.GetVal("quality", 0), level);

    static void AddAttacks(TSEntity monster, Hashtable row, BaseInfoComponent info, SelfStatisticalComponent statistics)
    {
        var type = (MonsterAttackType)row.GetVal("attack_type", 0);
        if (type != MonsterAttackType.None)
        {
            var eyes = monster.AddTsComponent<SelectEnemyComponent>();
            eyes.SetPriorityData(row.GetVal("attack_role", ""));
            eyes.SetLockData(row.GetVal("lock_info", ""));
        }
        switch (type)
        {
            case MonsterAttackType.Near:
                monster.AddTsComponent<NearComponent>().SetData(row.GetVal("near_attack", ""), info.Strength);
                break;
            case MonsterAttackType.Far:
                var far = monster.AddTsComponent<FarAttackComponent>();
                far.SetAttackInfoData(row.GetVal("attack_Info", ""));
                monster.AddTsComponent<JudgeAttackComponent>()
                    .Add(far.farAttackInfoList, row.GetVal("attack_condition", ""), row.GetVal("attack_stop", ""), statistics);
                break;
            case MonsterAttackType.Explosive:
                // The order is fixed: "1,50,3,2" means a wait of 1, damage 50, radius 3 and speed
                // 2. Three or five values throw.
                if (ZMethodTool.Split(row.GetVal("explosive_attack", ""), ',', 0f) is not [var wait, var damage, var radius, var speed])
                    throw new FormatException($"monster {info.createId}: an explosion has four numbers");
                monster.AddTsComponent<BoomAttackComponent>().SetData(wait, damage, radius);
                monster.AddTsComponent<ExplosiveComponent>().speed = speed;
                break;
        }
        if (row.GetVal("skill_info", "") is not { Length: > 0 } skillInfo) return;
        var skills = monster.AddTsComponent<DoubleHitComponent>();
        skills.SetData(skillInfo);
        // A far attacker already has a JudgeAttackComponent, and AddTsComponent returns that one,
        // so its shots and its skills are judged by the same component.
        monster.AddTsComponent<JudgeAttackComponent>()
            .Add(skills.doubleHitList, row.GetVal("skill_start_condition", ""), row.GetVal("skill_stop_condition", ""), statistics);
    }

    void AddSummons(TSEntity monster, List<CreateMonsterData> summons)
    {
        monster.AddTsComponent<CreateMonsterComponent>().dataList.AddRange(summons);
        // Counted while the summoner lives, so that its death can't bring the dead level with the
        // total before its followers appear. Two death entries with totals of 3 and 2 add 5; other
        // calls are counted one by one in Create.
        AddToLevel(
            summons.Where(static summon => summon.conditionType == CreateMonsterData.MonsterSummonConditionType.Dead).Sum(static summon => summon.Total));
    }

    void AddToLevel(int monsters) => world.Find<EndTaskComponent>()?.createMonsterNumber += monsters;

    void AddBar(CreateMonsterData data, Hashtable row, HpComponent health)
    {
        // The bar is an entity of its own, tied to the monster through the health component.
        // Without a template the monster simply has no bar.
        if (world.CreateEntity(data.isBoss ? "BossMonsterHpSlider" : "MonsterHpSlider", "", EntityType.HpSlider) is not { } bar) return;
        bar.Object.Active = true;
        var offset = NewPveData.PlaceOf(row.GetVal("hp_location", "")).XY();
        if (data.isBoss)
        {
            var slider = bar.AddTsComponent<BossHpSliderComponent>();
            slider.SetData(health, offset, isBoss: true, data.level);
            slider.SetHeadShow(row);
        }
        else bar.AddTsComponent<HpSliderComponent>().SetData(health, offset, isBoss: false, data.level);
    }
}
