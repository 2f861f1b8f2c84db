namespace Keepfall.Game;

/// <summary>
/// The whetstone. It binds to its hero's next cast of an allowed skill, and adds "增加伤害", spread over the skill's hits, to every unit of that
/// cast. The next cast of the same skill ends it.
/// </summary>
[Needs("允许技能类型集合", "增加伤害", "持续技能增伤比率", "超级持续技能增伤比率", "持续特效")]
public sealed class NFActionMount_30211Control : UnitScript<NFBuff>
{
    // Fight categories and strategy types of a skill's row.
    const int Lasting = 11, VeryLong = 12;
    const int Damage = 1, Assist = 3;

    /// <summary>The creation indices of the bound cast. A tree that makes its units one by one gives each its own.</summary>
    readonly HashSet<int> createIndices = [];

    (int SkillId, float AddHarm)? bound;

    /// <summary>The tree of the bound cast, until it has finished that turn.</summary>
    NFActionTree? casting;

    protected override void Begin()
    {
        bound = null;
        casting = null;
        createIndices.Clear();
        if (unit.addToUnitInfo is { unit: NFRole hero } record)
            While(hero, () => record.OnCreatorCreateUnit += OnCreatorCreateUnit, () => record.OnCreatorCreateUnit -= OnCreatorCreateUnit);
    }

    protected override void End() => StopLastingEffect();

    void OnCreatorCreateUnit(NFCreateUnitEvent creation)
    {
        if (creation.createUnit is not { } made || made.unit == unit) return;
        var skillId = made.info?.GetVal("depend", 0) ?? 0;
        var createIndex = made.createUnitParam?.createIndex ?? -1;
        if (bound is null && createIndex >= 0 && ExtraFor(skillId) is { } extra)
        {
            bound = (skillId, extra);
            createIndices.Add(createIndex);
            FollowTurn(creation.nfActionTree);
            StopLastingEffect();
        }
        if (bound is not { } cast || cast.SkillId != skillId) return;
        if (casting is not null && creation.nfActionTree == casting) createIndices.Add(createIndex);
        if (!createIndices.Contains(createIndex)) unit.MyDestroy(NFDestroyEvent.OfItself(unit));
        else Sharpen(made, cast.AddHarm, EffectNamed("trail"), unit.createUnitParam?.skinSuffix);
    }

    void FollowTurn(NFActionTree? tree)
    {
        casting = tree;
        if (tree is not null) While(tree, () => tree.OnTreeTurnEnd += TurnEnded, () => tree.OnTreeTurnEnd -= TurnEnded);
    }

    void TurnEnded(NFTreeTurnEndEvent end) => casting = null;

    /// <summary>The extra damage of each hit; null for a skill that can't be sharpened.</summary>
    float? ExtraFor(int skillId)
    {
        if (GamePara.GetSkillConfig(skillId, canNull: true) is not { } row) return null;
        if (Need<List<int>>("允许技能类型集合")?.Contains(row.GetVal("category", -1)) != true) return null;
        if (row.GetVal("strategytype", 0) is not (Damage or Assist) || row.GetVal("hurt_number", 0) is not (>= 1 and var hits)) return null;
        var categories = ZMethodTool.Split(row.GetVal("fightcategory", "")!, '|', 0);
        var rate = categories.Contains(VeryLong) ? Need<float>("超级持续技能增伤比率") : categories.Contains(Lasting) ? Need<float>("持续技能增伤比率") : 1;
        return Need<float>("增加伤害") * rate / hits;
    }

    /// <summary>Raises the damage of a unit, and of all that a servant shoots or calls, for the rest of their lives, even if the buff ends before.</summary>
    static void Sharpen(NFUnitInfo record, float addHarm, string? trail, string? skin)
    {
        if (NFUnitInfoTools.CheckNoneOrDes(record)) return;
        var made = record.unit!;
        made.AddPConver(NFUnit.StatusType.ADDITIONHARM, addHarm);
        if (made is NFServant)
            record.OnCreatorCreateUnit += creation =>
            {
                if (creation.createUnit is { } next) Sharpen(next, addHarm, trail, skin);
            };
        if (trail is null) return;
        var heart = made.heart!;
        if (EffectManager.current?.CreateEffect(trail, heart.Position, heart.Rotation, heart, skin) is { } effect) made.AddEffect(effect);
    }

    void StopLastingEffect()
    {
        if (!unit.Active || Need<FightEffect>("持续特效") is not { } effect) return;
        unit.SetP<FightEffect?>("持续特效", null);
        if (effect.Live() is not { effectActive: true }) return;
        effect.Object.SetParent(NFFight.current.Live()?.Object, keepWorld: true);
        effect.MyStop();
    }
}
