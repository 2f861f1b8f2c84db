using System.Numerics;

namespace Keepfall.Game;

/// <summary>Talents that act on the hero and his shots. Each is a tree of the buff with a row of numbers for the heroes who have it.</summary>
public sealed partial class NFActionMount_00000Control
{
    void SetDefaultAction()
    {
        Talent("叠毒", "叠毒数据", 2, SetStackingPoison);
        Talent("增加普攻次数", "普攻数据", 1, SetNormalAtkCount);
        Talent("守护之风", "守护之风数据", 1, SetGuardianWind);
        Talent("召唤物狂暴", "召唤物狂暴数据", 5, SetServantRage);
        Talent("更改召唤物位置", "更改召唤物位置数据", 5, SetServantPositionChange);
        Talent("召唤物护盾", "召唤物护盾数据", 2, SetServantShield);
        Talent("箭矢暴击提升", "箭矢暴击提升数据", 4, SetArrowStorm);
        Talent("技能CD变更", "技能CD变更数据", 1, SetCDChange);
        Talent("回费加快", "回费加快数据", 1, SetEnergySpeedUp);
    }

    void Talent(string name, string dataKey, int count, Action<NFActionTree, float[]> setUp)
    {
        if (unit.actionTrees.Find(tree => tree.name == "通用效果_" + name) is not { } found) return;
        if (GetDefaultActionData(addToRole.templateId!, dataKey, found, count) is { } values) setUp(found, values);
    }

    /// <summary>Creates a hidden effect on the hero and returns a callback that shows or hides it.</summary>
    Action<bool> HeroMark(string tag)
    {
        var mark = ShowEffect(EffectNamed(tag), addToRole.heart!.Position, addToRole.Transform);
        Show(false);
        return Show;

        void Show(bool shown) => mark.Value?.Transform.LocalScale = shown ? Vector3.One : Vector3.Zero;
    }

    /// <summary>Runs an action after seconds that don't count while the hero is stopped.</summary>
    void Later(float seconds, Action action) => Life.After(addToRole, seconds, action);

    /// <param name="wholeChain">Also units that the hero's servants create.</param>
    void OnCreated(bool wholeChain, Action<NFUnitInfo, NFUnit> handler)
    {
        var record = addToRole.GetInfo()!;
        if (wholeChain) While(addToRole, () => record.OnBaseCreateUnit += Created, () => record.OnBaseCreateUnit -= Created);
        else While(addToRole, () => record.OnCreatorCreateUnit += Created, () => record.OnCreatorCreateUnit -= Created);

        void Created(NFCreateUnitEvent e)
        {
            if (e.createUnit is { destroyed: false, unit: { Active: true } made } created) handler(created, made);
        }
    }

    /// <param name="values">Shares of the tree's "攻击力": for a stack, and for the burst.</param>
    void SetStackingPoison(NFActionTree tree, float[] values)
    {
        var attack = tree.GetDefP("攻击力", 0f);
        tree.SetP("harmValue", attack * values[0]);
        tree.SetP("boomValue", attack * values[1]);
        var record = addToRole.GetInfo()!;
        While(addToRole, () => record.OnBaseAttackUnit += Poison, () => record.OnBaseAttackUnit -= Poison);

        void Poison(NFAttackEvent hit)
        {
            if (hit.from?.type == typeof(NFArrow) && (hit.target?.type == typeof(NFServant) || hit.target?.type == typeof(NFRole)))
                unit.NoticeToTreeEvent("叠毒", hit.target);
        }
    }

    void SetNormalAtkCount(NFActionTree tree, float[] values) =>
        addToRole.skillTrees.GetValueOrDefault((addToRole.attackSkillId, 0))?.CreateOrSetP<NFCL_CustomInt, int>("总数", (int)values[0]);

    /// <param name="values">Seconds until the ward is back.</param>
    void SetGuardianWind(NFActionTree tree, float[] values)
    {
        var hero = addToRole;
        var show = HeroMark("守护之风");
        var stating = false;
        Recharge();
        While(hero, () => hero.OnHarm += Ward, () => hero.OnHarm -= Ward);

        void Recharge() => Later(values[0], () => Set(true));

        void Set(bool on)
        {
            stating = on;
            show(on);
        }

        void Ward(NFHarmEvent hit)
        {
            if (!stating || hit.IsSelfHarm || hit.value <= 0) return;
            hit.isDodge = true;
            Set(false);
            Recharge();
        }
    }

    /// <param name="values">Seconds between two boosts, chance for each arrow, critical damage, growth of the arrow.</param>
    void SetArrowStorm(NFActionTree tree, float[] values)
    {
        tree.SetP("暴击伤害Value", values[2]);
        var show = HeroMark("箭矢暴击提升");
        var canSet = false;
        var random = new Random(addToRole.clientId);
        var (lastId, lastRate) = (0, 0f);
        Later(0, Ready);
        OnCreated(wholeChain: false, (record, arrow) =>
        {
            if (!canSet || record.type != typeof(NFArrow) || record.UnitCategory == NFSkillInfo.NormalAttack) return;
            // One draw for each id, so that both clients get the same one for an arrow.
            for (; lastId < record.id; lastId++) lastRate = random.Next(100) / 100f;
            if (values[1] < lastRate) return;
            Set(false);
            if (values[0] > 0) Later(values[0], Ready);
            else Ready();
            unit.NoticeToTreeEvent("箭矢暴击提升", record);
            arrow.AddPRateAdd(NFUnit.StatusType.UNITSCALE, values[3]);
        });

        void Ready() => Set(true);

        void Set(bool on)
        {
            canSet = on;
            show(on);
        }
    }

    void SetCDChange(NFActionTree tree, float[] values)
    {
        foreach (var skill in addToRole.skillInfos)
        {
            if (skill.category is not (1 or 2 or NFSkillInfo.Legend)) continue;
            skill.attributeCdRate = values[0];
            skill.cd = skill.info.GetVal("posttime", 0f) * (1 - skill.cdRate) * values[0];
        }
    }

    void SetEnergySpeedUp(NFActionTree tree, float[] values) => addToRole.AddPRateAdd(NFUnit.StatusType.ENERGYCD, values[0]);
}
