/*
 * Collision events keep a list of the other team's units in contact, and a routine sets the
 * servant moving, then harms those on the list after each wait. Begin empties the list before it
 * starts the routine.
 */
using System.Collections;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Crosses the field unharmed, and every "wait" seconds hits all enemies that it overlaps.</summary>
[Needs("speed", "wait", "attack")]
public sealed class NFActinoMount_10130Control : UnitScript<NFServant>
{
    readonly List<NFUnitInfo> enterUnits = [];

    protected override void Wake()
    {
        unit.OnCollideTriggerEnter += contact =>
        {
            // The Contains check keeps a unit from being listed, and so harmed, twice in one
            // round.
            if (contact.target?.GetInfo() is { } record && record.teamType != unit.team?.type && !enterUnits.Contains(record)) enterUnits.Add(record);
        };
        unit.OnCollideTriggerLeave += contact => enterUnits.Remove(contact.target?.GetInfo()!);
    }

    protected override void Begin()
    {
        enterUnits.Clear();
        unit.AddPConver(IGNOREHARM, true);
        Run(WaitForAttack());
    }

    IEnumerator WaitForAttack()
    {
        yield return null;
        // The right team moves towards negative X: a speed of 2 becomes -2.
        var speed = Need<float>("speed") * (unit.team?.type == TeamType.Right ? -1 : 1);
        unit.trans!.SetTargetSpeed(speed, 0);
        unit.trans.SetSpeed(speed, 0);
        while (true)
        {
            yield return QelWaitTime.Wait(Need<float>("wait"));
            enterUnits.RemoveAll(NFUnitInfoTools.CheckNoneOrDes);
            // An index loop bears changes to the list during Harm, where foreach would throw.
            for (var i = 0; i < enterUnits.Count; i++)
                if (enterUnits[i].unit is NFHarmableUnit target) Harm(target, Need<float>("attack"));
        }
    }
}
