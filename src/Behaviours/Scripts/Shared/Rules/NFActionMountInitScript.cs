namespace Keepfall.Game;

/// <summary>Removes the scripts that trees have added to a unit when it dies, so that the pool gets it back as its template made it.</summary>
public sealed class NFActionMountInitScript : UnitScript
{
    List<Component> allMonos = [];

    protected override void Wake() => allMonos = Scripts();

    protected override void Die(NFDestroyEvent? e)
    {
        foreach (var script in Scripts())
        {
            // Buffs that hang on the unit keep their own scripts.
            if (!allMonos.Contains(script) && script.Object.FindAbove<NFUnit>() == unit) script.Destroy();
        }
    }

    List<Component> Scripts() => Object.FindAllBelow<Component>(inactiveToo: true).FindAll(static script => script is UnitScript or IAddComponentToUnit);
}
