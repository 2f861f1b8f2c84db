/*
 * Runs a road monster on two coroutines that start at each appearance and watch the same sacrifice
 * flag on the unit. Siege waits for the end of the road, halts the unit and hammers the core until
 * the flag is set. Charge waits for the flag, casts while standing still and then sends the unit
 * on faster. Hits on a target met on the way come from neither, but from the tree events in
 * Notice.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>Hammers the core once it has passed the castle. One that is given up as a sacrifice stops for nobody.</summary>
[Needs("attack", ChargeRate)]
public sealed class MalletPuppet : CastleCoreServantAttack
{
    const string Sacrificed = "献祭", ChargeRate = "冲刺增速比率", StrikeTree = "攻击目标";

    /// <summary>Left of it there is only the core.</summary>
    const float EndOfRoad = -13;

    const float CastTime = 1;

    StateAnimator animator = null!;

    protected override StartZAttribute? StartZ => new(3, 1.5f);

    bool IsSacrificed => unit.GetDefP(Sacrificed, false);

    protected override void Wake()
    {
        base.Wake();
        animator = Object.FindBelow<StateAnimator>(inactiveToo: true)!;
    }

    protected override void Appear()
    {
        // Undoes what Die may have left behind, a scale of zero or a "Die" value of 1, if the unit
        // appears again.
        unit.Transform.LocalScale = Vector3.One;
        animator.Set("Die", 0);
        animator.Set("Attack", 0);
        animator.Set("AttackType", .5f);
        animator.Set("MoveType", 0);
        animator.Fire("Init");
        Run(Siege());
        Run(Charge());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "ReadyAttack") animator.Fire("Attack");
        else if (name == "Attack" && unit.GetDefP<NFUnitInfo>(SERVANT_ATK_TARGET, null) is { destroyed: false, unit: NFHarmableUnit target }) Harm(target, Need<float>(tree, "attack"));
    }

    protected override void Die(NFDestroyEvent? e)
    {
        if (IsSacrificed) unit.Transform.LocalScale = Vector3.Zero;
        else animator.Set("Die", 1);
    }

    IEnumerator Siege()
    {
        var timing = unit.actionTrees.First(static tree => tree.name == StrikeTree);
        var windUp = Need<float>(timing, "攻击前摇");
        var cycle = Need<float>(timing, "攻击间隔") + windUp + Need<float>(timing, "攻击后摇");
        while (unit.heart!.Position.X >= EndOfRoad) yield return null;
        unit.CreateOrSetP<NFCL_CustomBool, bool>("抵达终点", true);
        var stand = Override(unit, NFUnit.StatusType.SPEEDRATE, 0f);
        // Elapsed starts at a full cycle, so the first blow begins one step after the halt. With
        // an interval of 1 and .5 each for wind-up and recovery, later blows begin once elapsed
        // exceeds 2.
        for (var elapsed = cycle; !IsSacrificed; elapsed += QelFixedUpdateManager.deltaTime)
        {
            if (elapsed > cycle)
            {
                elapsed = 0;
                animator.Fire("Attack");
                After(windUp, StrikeCore);
            }
            yield return null;
        }
        // If the sacrifice came before the end of the road, the loop is skipped and the halt is
        // lifted in the same step.
        stand();
    }

    void StrikeCore()
    {
        if (Roads.BackServant is { } core) Harm(core, Need<float>("attack"));
    }

    IEnumerator Charge()
    {
        while (!IsSacrificed) yield return null;
        animator.Fire("Magic");
        animator.Set("MoveType", 1);
        var stand = Override(unit, NFUnit.StatusType.SPEEDRATE, 0f);
        unit.CreateOrSetP<NFCL_CustomInt, int>(SERVANT_STATE, RoadState.Rolling);
        yield return QelWaitTime.Wait(CastTime);
        stand();
        Raise(unit, NFUnit.StatusType.SPEEDRATE, Need<float>(ChargeRate));
        unit.nfCollider.ClearTrrigger();
    }
}
