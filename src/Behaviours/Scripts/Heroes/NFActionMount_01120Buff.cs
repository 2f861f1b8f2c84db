/*
 * Tracks the hero's living servants from their creation, whether or not an awakening runs, so that
 * Mend also reaches those made before the trigger. The trigger changes skill costs and cooldowns
 * and starts the mending, all bound to the awakening, while the death handler stays subscribed and
 * checks for itself that one is running.
 */
namespace Keepfall.Game;

/// <summary>Mends the hero's servants, makes his skills cheaper and quicker, and pays energy for each servant that dies.</summary>
[Needs("召唤物恢复间隔时间", "召唤物恢复血量比率", "技能耗费减少", "技能冷却加快比率", "召唤物死亡回费")]
public sealed class NFActionMount_01120Buff : AwakeningScript
{
    const int Buttons = 4;

    readonly List<NFServant> roleCreateServantHS = [];

    protected override void Trigger(NFActionTree tree)
    {
        var discount = Need<int>("技能耗费减少");
        // A copy, so that the undo raises the cost of exactly the skills that were lowered, even
        // if the hero's list changes meanwhile.
        NFSkillInfo[] skills = [.. nFRole.skillInfos];
        ChangeCosts(skills, -discount);
        Awake.OnEnd(() => ChangeCosts(skills, discount));
        LowerHero(NFUnit.StatusType.SKILLCD, "技能冷却加快比率");
        LowerHero(NFUnit.StatusType.NORMALATTACKCD, "技能冷却加快比率");
        Every("召唤物恢复间隔时间", Mend);
    }

    protected override void Created(NFUnit made)
    {
        if (made is not NFServant servant) return;
        While(servant, () => roleCreateServantHS.Add(servant), () => roleCreateServantHS.Remove(servant));
        While(servant, () => servant.OnMyDestroy += Servant_MyDestroy, () => servant.OnMyDestroy -= Servant_MyDestroy);

        void Servant_MyDestroy(NFDestroyEvent? e)
        {
            if (!Awake.Alive) return;
            var skill = servant.baseInfo.GetVal("depend", 0) is not 0 and var id ? nFRole.GetSkillInfo(id, 0) : null;
            // The list gives energy by skill cost, its last entry serving higher costs: with [1,
            // 2, 3], a cost of 5 pays 3. Without a skill or a filled list the pay is 1.
            AddEnergy(skill is not null && Need<List<int>>("召唤物死亡回费") is [_, ..] byCost ? byCost[Math.Clamp(skill.cost, 0, byCost.Count - 1)] : 1);
        }
    }

    void ChangeCosts(NFSkillInfo[] skills, int change)
    {
        foreach (var skill in skills) skill.otherCost += change;
        if (!nFRole.Active || !nFRole.IsControlled) return;
        for (var button = 0; button < Buttons; button++) NFController.current?.OnSkillInfoChanged?.Invoke(button);
    }

    void Mend()
    {
        foreach (var servant in roleCreateServantHS)
        {
            if (NFUnitInfoTools.CheckNoneOrDes(servant.GetInfo())) continue;
            // At 190 of 200 health, a ratio of 0.1 would give 210 and is cut to 200.
            servant.hp = Math.Clamp(servant.hp + servant.maxHp * Need<float>("召唤物恢复血量比率"), 0, servant.maxHp);
            ShowEffect(EffectNamed("revert"), servant.heart!.Position);
        }
    }
}
