namespace Keepfall.Game;

/// <summary>A waystone with its region.</summary>
public sealed class PveGod : PveItemBase
{
    /// <summary>The region's corners. Both belong to it.</summary>
    public GridPos rangeMax, rangeMin;

    public string rangeName = "", prize = "";

    /// <summary>Its number on the map, the last part of its id.</summary>
    public int Number => id[(id.LastIndexOf('_') + 1)..].GetStrVal(0);

    public override void CloneFrom(PvePosBase target)
    {
        base.CloneFrom(target);
        if (target is PveGod god) (rangeMax, rangeMin, rangeName, prize) = (god.rangeMax, god.rangeMin, god.rangeName, god.prize);
    }
}
