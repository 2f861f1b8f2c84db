/*
 * Runs a routine that waits until the unit is active and then checks it against its team's ground
 * line once per step, with standLandState carrying the state from one check to the next.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Notifies both teams when its unit lands on the ground or leaves it.</summary>
public sealed class NFCheckUnitState : Component
{
    [RunTime] public NFUnit? nfUnit { get; private set; }

    [RunTime] public bool standLandState;

    protected override void OnEnable()
    {
        nfUnit = Get<NFUnit>();
        if (nfUnit is not null) StartRoutine(CheckTask(nfUnit));
    }

    IEnumerator CheckTask(NFUnit unit)
    {
        while (!unit.Active) yield return null;
        // Read once, after the unit has become active; without a team the line is 0.
        var line = unit.team?.GroundLine ?? 0;
        while (true)
        {
            yield return null;
            NFStandLandStateEvent.Check(unit, line, ref standLandState);
        }
    }
}
