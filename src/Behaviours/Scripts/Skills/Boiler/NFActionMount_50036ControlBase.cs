/*
 * Turns the hero's move and jump events into speeds and jumps of the boiler, but only on the
 * client of the one who created it. The last move order is kept in lastMoveType, even while the
 * unit is held, and is carried out again when the hold ends. Trees reach the script through
 * Notice: they ask for the gun transforms by name, and "inited" brings the maxHP without which the
 * warning colour can't start.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The walking boiler: takes its hero's orders to move and jump, hands its guns to its trees and warns of its end.</summary>
[Needs("interval", DamageTaken, TreeRotate)]
public abstract class NFActionMount_50036ControlBase : UnitScript<NFServant>
{
    public const string DamageTaken = "总伤害值";

    /// <summary>True where the trees turn the guns, false where the animation script does.</summary>
    protected const string TreeRotate = "treeRotate";

    const float ControlForce = 99;

    public Transform shotTrans1 = null!, shotTrans2 = null!, rotaTrans1 = null!, rotaTrans2 = null!;

    QelRoutine? myColorTask;
    int lastMoveType;

    float moveSpeed => unit.GetDefP("movespeed", 1.8f);

    float jumpSpeed => unit.GetDefP("jumpspeed", 18f);

    NFTransform trans => unit.trans!;

    protected override void Wake()
    {
        unit.OnHarm += harm =>
        {
            if (Life.Alive && harm is { IsSelfHarm: false, value: > 0 }) unit.StartFlashWhite(harm.value);
        };
        // A key that is held through the entrance isn't reported again.
        unit.OnIsSelfHoldChanged += (_, held) =>
        {
            if (Life.Alive && !held) NFRole_OnMove(lastMoveType);
        };
    }

    protected override void Begin()
    {
        trans.SetControlForceX(ControlForce);
        lastMoveType = 0;
        if (unit.creater?.IsMyClient() != true || unit.createrRole?.unit.Live() is not NFRole hero) return;
        // A hero who is already running when the boiler starts reports no new order, so it is read
        // from his speed: -3.2 gives -1, and 0 stays 0.
        lastMoveType = MathF.Sign(hero.trans!.targetSpeed.X);
        While(hero, () => hero.OnMove += NFRole_OnMove, () => hero.OnMove -= NFRole_OnMove);
        While(hero, () => hero.OnJump += NFRole_OnJump, () => hero.OnJump -= NFRole_OnJump);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        switch (name)
        {
            case "inited": Run(ref myColorTask, MyColorTask(Need<float>(tree, "maxHP"))); break;
            case "getShotTrans1": tree.SetP<Transform?>("发射点Trans", shotTrans1); break;
            case "getShotTrans2": tree.SetP<Transform?>("发射点Trans2", shotTrans2); break;
            case "getRotaTrans1": tree.SetP<Transform?>("旋转Trans", rotaTrans1); break;
            case "getRotaTrans2": tree.SetP<Transform?>("旋转Trans2", rotaTrans2); break;
        }
    }

    /// <summary>
    /// MyColorTask leaves its last pulse on the unit, so the tint is set to black here.
    /// </summary>
    protected override void End() => unit.addColorControl.Live()?.BackColor = Color.Black;

    void NFRole_OnMove(int moveType)
    {
        lastMoveType = moveType;
        // The ground is tested as the order arrives: with the default 1.8, order -1 gives -1.8 on
        // the ground and -1.8 times GamePara.jumpSpeedX in the air.
        trans.SetTargetSpeed(moveSpeed * moveType * (trans.IsGround() ? 1 : GamePara.jumpSpeedX), 0);
    }

    void NFRole_OnJump() => trans.Jump(0, jumpSpeed * trans.mass);

    IEnumerator MyColorTask(float maxHP)
    {
        var pulse = new WarningPulse(Need<float>("interval", noSec: true));
        while (true)
        {
            yield return null;
            unit.addColorControl?.BackColor = pulse.Step(Need<float>(DamageTaken, noSec: true), maxHP);
        }
    }
}
