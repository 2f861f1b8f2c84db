using System.Collections;

namespace Keepfall.Game;

/// <summary>The hive gun: hands its muzzle and its barrel to its trees, follows its rider and warns of its end.</summary>
[Needs("interval", RiderState, RotationMode)]
public abstract class NFActionMount_50030ControlBase : UnitScript<NFServant>
{
    /// <summary>True while the summoner sits on the gun. The ride button sets it, the trees seat the hero.</summary>
    public const string RiderState = "riderState";

    /// <summary>0 where the barrel can only be turned after the entrance, 1 where it can at once.</summary>
    protected const string RotationMode = "旋转模式";

    public Transform shotTrans = null!, rotateTrans = null!;

    protected override void Begin()
    {
        RiderChanged(riding: false);
        Run(MyColorTask());
        Run(CheckRiderState());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "getShootTrans") tree.SetP<Transform?>("发射点Trans", shotTrans);
        else if (name == "getRotateTrans") tree.SetP<Transform?>("旋转Trans", rotateTrans);
    }

    protected abstract void RiderChanged(bool riding);

    IEnumerator MyColorTask()
    {
        yield return null;
        var pulse = new WarningPulse(Need<float>("interval", noSec: true));
        var maxHP = unit.maxHp;
        while (true)
        {
            yield return null;
            unit.addColorControl?.BackColor = pulse.Step(maxHP - unit.hp, maxHP);
        }
    }

    IEnumerator CheckRiderState()
    {
        var lastRiderState = false;
        while (true)
        {
            yield return null;
            // A hero whom something else has begun to carry gets off.
            if (lastRiderState && unit.createrRole?.unit is { IgnoreTransformState: true }) unit.SetP(RiderState, false);
            if (Need<bool>(RiderState) == lastRiderState) continue;
            lastRiderState = !lastRiderState;
            RiderChanged(lastRiderState);
        }
    }
}
