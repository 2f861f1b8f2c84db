/*
 * Sets a damage bonus on trigger, then at intervals gives energy and shortens the wait of the
 * hero's skills.
 */
namespace Keepfall.Game;

/// <summary>More damage, and at intervals energy and shorter cooldowns.</summary>
[Needs("所有伤害提升比率", "获得能量间隔时间", "获得能量数值", "技能冷却缩短比率")]
public sealed class NFActionMount_01130Buff : AttackBonusAwakening
{
    protected override void Trigger(NFActionTree tree)
    {
        base.Trigger(tree);
        SetBonus(Need<float>("所有伤害提升比率"));
        Every("获得能量间隔时间", () =>
        {
            AddEnergy(Need<int>("获得能量数值"));
            // The cut is a share of the full cooldown, not of the time left: at 0.1, a skill with
            // cd 10 loses 1.
            foreach (var skill in nFRole.skillInfos) skill.nowCdTime -= Need<float>("技能冷却缩短比率") * skill.cd;
        });
    }
}
