/*
 * Changes the hero's stats on trigger, then works out the attack bonus anew at each harm event and
 * passes it to SetBonus when it differs from the last.
 */
namespace Keepfall.Game;

/// <summary>The hero is quicker and tougher, and hits harder with each step of health below "血量下限".</summary>
[Needs("移动速度提高倍率", "跳跃速度提高倍率", "普攻cd减少比率", "受到伤害减少比率", "每受到指定比率血量触发", "触发提升攻击比率", "血量下限")]
public sealed class NFActionMount_01140Buff : AttackBonusAwakening
{
    float nowAddRate;

    protected override void Begin()
    {
        nowAddRate = 0;
        base.Begin();
    }

    protected override void Trigger(NFActionTree tree)
    {
        base.Trigger(tree);
        RaiseHero(NFUnit.StatusType.MOVESPEED, "移动速度提高倍率");
        RaiseHero(NFUnit.StatusType.JUMPSPEED, "跳跃速度提高倍率");
        LowerHero(NFUnit.StatusType.NORMALATTACKCD, "普攻cd减少比率");
        LowerHero(NFUnit.StatusType.GETHARM, "受到伤害减少比率");
        SetBonus(nowAddRate);
        OnHeroHarm(Role_OnHarm);
    }

    void Role_OnHarm(NFHarmEvent hit)
    {
        // The hit is taken off here by hand, and the result is held at 0 for a blow larger than
        // the health left.
        var remaining = MathF.Max(0, nFRole.hp - hit.value) / nFRole.maxHp;
        // The cast drops unfinished steps: with limit 0.5, step 0.1 and 0.05 a step, 0.27 health
        // left gives 2 steps and a bonus of 0.1.
        var rate = Need<float>("触发提升攻击比率") * (int)((Need<float>("血量下限") - remaining) / Need<float>("每受到指定比率血量触发"));
        if (rate == nowAddRate) return;
        nowAddRate = rate;
        SetBonus(rate);
    }
}
