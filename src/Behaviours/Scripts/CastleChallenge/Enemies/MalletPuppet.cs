/*
 * Two routines start in Appear and both watch the sacrifice property on the unit. Siege waits for
 * the end of the road, halts there and hammers the core in a fixed cycle until the puppet is given
 * up. Charge waits for that moment, then halts it for the gesture and raises its speed. Blows at
 * targets on the way come from the tree's notices instead.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>Hammers the core once it has passed the castle. One that is given up as a sacrifice storms ahead; what that does is up to its trees.</summary>
[Needs("attack", ChargeRate)]
public sealed class MalletPuppet : AnimatedWalker
{
    const string Sacrificed = "献祭", ChargeRate = "冲刺增速比率", StrikeTree = "攻击目标";

    /// <summary>Left of it there is only the core.</summary>
    const float EndOfRoad = -13;

    const float CastTime = 1, SignHeight = 2;

    protected override StartZAttribute? StartZ => new(3, 1.5f);

    bool IsSacrificed => unit.GetDefP(Sacrificed, false);

    protected override void Appear()
    {
        // Undoes the zero scale that Die leaves on a sacrificed puppet, which would otherwise stay
        // invisible.
        unit.Transform.LocalScale = Vector3.One;
        base.Appear();
        Animator.Set("Attack", 0);
        Animator.Set("AttackType", .5f);
        Animator.Set("MoveType", 0);
        Run(Siege());
        Run(Charge());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "ReadyAttack") Animator.Fire("Attack");
        else if (name == "Attack") Strike(Target, Need<float>(tree, "attack"));
    }

    protected override void Die(NFDestroyEvent? e)
    {
        if (IsSacrificed) unit.Transform.LocalScale = Vector3.Zero;
        else base.Die(e);
    }

    IEnumerator Siege()
    {
        var timing = unit.actionTrees.First(static tree => tree.name == StrikeTree);
        var windUp = Need<float>(timing, "攻击前摇");
        // The length of a whole blow: an interval of 2 with .5 before and .5 after gives 3 seconds
        // from one swing to the next.
        var cycle = Need<float>(timing, "攻击间隔") + windUp + Need<float>(timing, "攻击后摇");
        while (unit.heart!.Position.X >= EndOfRoad) yield return null;
        unit.CreateOrSetP<NFCL_CustomBool, bool>("抵达终点", true);
        // Override hands back the action that ends the halt, so it has to be kept and called
        // later.
        var stand = Override(unit, NFUnit.StatusType.SPEEDRATE, 0f);
        // Starts at a full cycle, so the first swing comes one pass later instead of after a whole
        // wait. If it was given up before it got here, the loop is skipped and the halt is lifted
        // at once.
        for (var elapsed = cycle; !IsSacrificed; elapsed += QelFixedUpdateManager.deltaTime)
        {
            if (elapsed > cycle)
            {
                elapsed = 0;
                Animator.Fire("Attack");
                After(windUp, StrikeCore);
            }
            yield return null;
        }
        stand();
    }

    void StrikeCore()
    {
        // The core is looked up when the hammer lands, not when the swing starts; if there is
        // none, the blow is dropped.
        if (Roads.BackServant is { } core) Harm(core, Need<float>("attack"));
    }

    IEnumerator Charge()
    {
        while (!IsSacrificed) yield return null;
        ShowEffect(EffectNamed("sign"), unit.heart!.Position + new Vector3(0, SignHeight, 0), unit.Transform);
        Animator.Fire("Magic");
        Animator.Set("MoveType", 1);
        // Holds it still for CastTime. The halt is lifted before the speed is raised, so the
        // charge begins only after the gesture.
        var stand = Override(unit, NFUnit.StatusType.SPEEDRATE, 0f);
        SetState(RoadState.Rolling);
        yield return QelWaitTime.Wait(CastTime);
        stand();
        Raise(unit, NFUnit.StatusType.SPEEDRATE, Need<float>(ChargeRate));
        unit.nfCollider.ClearTrrigger();
    }
}
