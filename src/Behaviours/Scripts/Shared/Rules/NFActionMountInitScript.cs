namespace Keepfall.Game;

/// <summary>Removes the scripts that trees have added to a unit when it dies, so that the pool gets it back as its template made it.</summary>
public sealed class NFActionMountInitScript : UnitScript
{
    List<UnitScript> allMonos = [];

    protected override void Wake() => allMonos = Object.FindAllBelow<UnitScript>(inactiveToo: true);

    protected override void Die(NFDestroyEvent? e)
    {
        foreach (var script in Object.FindAllBelow<UnitScript>(inactiveToo: true))
        {
            // Buffs that hang on the unit keep their own scripts.
            if (!allMonos.Contains(script) && script.Object.FindAbove<NFUnit>() == unit) script.Destroy();
        }
    }
}
