/*
 * Switches once per life from flying to charging. Notice writes the target's place and the raised
 * speed as unit values and does not move the unit itself; the charging flag shuts out later
 * notices until Begin clears it.
 */
namespace Keepfall.Game;

/// <summary>The flying rhino. At the first "CheckTarget" that has found somebody, it sets the values by which its trees charge.</summary>
[Needs("speed", "冲锋速率", "目标位置", "冲锋", "飞行中断")]
public sealed class NFActionMount_31070Control : UnitScript<NFServant>
{
    const float RampLimit = 50;

    StateAnimator animator = null!;
    bool charging;

    protected override void Wake() => animator = Object.FindBelow<StateAnimator>(inactiveToo: true)!;

    protected override void Begin()
    {
        charging = false;
        animator.Set("Die", false);
        animator.Set("Attack", false);
        animator.Fire("Init");
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        // The pattern fails on a null or empty list and on a null first entry, so a later notice
        // can still start the charge.
        if (name != "CheckTarget" || charging || !Life.Alive || Need<List<NFUnitInfo>>(tree, "检测结果集合") is not [{ } target, ..]) return;
        charging = true;
        unit.AddPConver(NFUnit.StatusType.MAXSPEEDRATECHANGE, RampLimit);
        unit.SetP("目标位置", target.heartPosition);
        unit.SetP("冲锋", true);
        unit.SetP("飞行中断", true);
        // Multiplies the present value, so it must run only once: 4 at a rate of 3 gives 12, and
        // again would give 36.
        unit.SetP("speed", Need<float>("speed") * Need<float>("冲锋速率"));
        animator.Fire("Attack");
    }

    protected override void Die(NFDestroyEvent? e) => animator.Fire("Die");
}
