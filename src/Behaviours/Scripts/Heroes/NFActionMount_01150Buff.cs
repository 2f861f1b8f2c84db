namespace Keepfall.Game;

/// <summary>More damage, quicker normal attacks, and a point of energy at intervals.</summary>
[Needs("伤害提升比率", "普攻cd减少比率", "回复1点能量所需时间")]
public sealed class NFActionMount_01150Buff : AttackBonusAwakening
{
    protected override void Trigger(NFActionTree tree)
    {
        base.Trigger(tree);
        LowerHero(NFUnit.StatusType.NORMALATTACKCD, "普攻cd减少比率");
        SetBonus(Need<float>("伤害提升比率"));
        Every("回复1点能量所需时间", () => AddEnergy(1));
    }
}
