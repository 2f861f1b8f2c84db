using System.Collections;

namespace Keepfall.Game;

/// <summary>Adjusts a part of a unit's template two frames after each start of the unit, after the other components have run.</summary>
public abstract class UnitPartAdjuster : Component
{
    protected abstract void Adjust(NFUnit unit);

    protected override void OnWake() => Object.FindAbove<NFUnit>()?.OnMyStart += unit => unit.Life.RunFrames(this, NextTask(unit));

    IEnumerator NextTask(NFUnit unit)
    {
        yield return null;
        yield return null;
        Adjust(unit);
    }
}
