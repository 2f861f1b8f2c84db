/*
 * Hangs the two areas that its tree creates on the claws, and opens one of them at each pinch key
 * of the attack animation. "Init" fills the map from claw to area, while "Attack" only fires the
 * animation, whose key events then lead to Pinch and to the handler that closes both areas. Each
 * use of an area goes through AreaAt, which yields null once the area is destroyed. ClearDic
 * empties the map on death and again in Begin, so no area is left over when "Init" comes.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The steered crab. It carries an area on each claw and sets that area's "CanAttack" while the claw pinches.</summary>
public sealed class NFActionMount_32050Servant : SteeredServant
{
    public Transform leftTrans = null!, rightTrans = null!;

    readonly Dictionary<Transform, NFUnitInfo> transToRangeDic = [];
    StateAnimator anim = null!;

    protected override void Wake()
    {
        anim = Object.FindBelow<StateAnimator>(inactiveToo: true)!;
        var keys = Object.FindBelow<NFActionMount_32050AnimEvent>(inactiveToo: true)!;
        keys.OnStartAtk += Pinch;
        keys.OnStopAtk += () =>
        {
            AreaAt(leftTrans)?.SetP("CanAttack", false);
            AreaAt(rightTrans)?.SetP("CanAttack", false);
        };
    }

    protected override void Begin()
    {
        base.Begin();
        ClearDic();
        anim.Fire("Init");
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (!Life.Alive) return;
        switch (name)
        {
            case "Click":
                unit.NoticeToTreeEvent("Click", null);
                break;
            case "Attack":
                anim.Fire("Attack");
                break;
            // Needs at least two units: the first goes to the left claw and the second to the
            // right. A null or shorter list matches nothing and leaves the map as it is.
            case "Init" when Need<List<NFUnitInfo>>(tree, "创建的单位集合") is [var left, var right, ..]:
                Carry(left, leftTrans);
                Carry(right, rightTrans);
                break;
        }
    }

    protected override void Die(NFDestroyEvent? e) => ClearDic();

    NFRangeItem? AreaAt(Transform claw) => transToRangeDic.GetValueOrDefault(claw) is { destroyed: false, unit: NFRangeItem area } ? area : null;

    void Carry(NFUnitInfo record, Transform claw)
    {
        transToRangeDic[claw] = record;
        if (AreaAt(claw) is not { } area) return;
        area.Object.SetParent(claw.Object, keepWorld: false);
        area.Transform.LocalPosition = Vector3.Zero;
    }

    void Pinch(int side)
    {
        if (side is not (1 or -1) || AreaAt(side == 1 ? rightTrans : leftTrans) is not { } area) return;
        area.SetP("CanAttack", true);
        area.nfCollider.ClearTrrigger();
        Links.Play(EffectNamed("snap"), area.Transform.Position)?.Transform.Rotation = Heading.Along(side * Transform.Right.XY());
    }

    void ClearDic()
    {
        foreach (var claw in transToRangeDic.Keys)
        {
            if (AreaAt(claw) is not { } area) continue;
            // Taken off the claw before it is destroyed, with its place in the world kept, so it
            // no longer hangs on the crab's model.
            area.Object.SetParent(Object.Parent, keepWorld: true);
            area.MyDestroy(NFDestroyEvent.OfItself(area));
        }
        transToRangeDic.Clear();
    }
}
