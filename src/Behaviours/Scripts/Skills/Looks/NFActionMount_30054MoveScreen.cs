/*
 * Moves a unit that starts outside the field inwards until its x is 18 from the centre, and turns
 * its model and the shells it creates to suit the view.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The whale slides in from beyond the edge of the field. It and its shells are turned a little towards the camera.</summary>
public sealed class NFActionMount_30054MoveScreen : UnitScript<NFServant>
{
    const float Edge = 18, Speed = 2, Degrees = 35;
    const string Shell = "JS_30054";

    public Transform showTrans = null!;

    /// <summary>
    /// A left unit gets 35 degrees in a plain view and -35 in a mirrored one; a right unit gets the
    /// opposite.
    /// </summary>
    Vector3 DisplayAngles => new(0, ViewDepth.Mirrored == (unit.team?.type == TeamType.Left) ? -Degrees : Degrees, 0);

    protected override void Begin()
    {
        var record = unit.GetInfo()!;
        While(unit, () => record.OnCreateUnit += Created, () => record.OnCreateUnit -= Created);
        showTrans.LocalAngles = DisplayAngles;
        Run(MoveTask());
    }

    void Created(NFCreateUnitEvent e)
    {
        if (e.createUnit is { templateId: Shell, unit: { } shell }) shell.Object.Child(Shell)?.Transform.LocalAngles = DisplayAngles;
    }

    IEnumerator MoveTask()
    {
        // Fixed at the start: from x = -22 it is -1, and the unit covers 4 units in two seconds.
        var side = MathF.Sign(Transform.Position.X);
        while (side * Transform.Position.X > Edge)
        {
            yield return null;
            Transform.Position -= new Vector3(side * Speed * QelFixedUpdateManager.deltaTime, 0, 0);
        }
    }
}
