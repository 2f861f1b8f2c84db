namespace Keepfall.Game;

/// <summary>The kinds of units, as creation nodes name them.</summary>
public enum NFUnitType
{
    Arrows,
    Buffs,
    Rangeitems,
    Servants,
    Stages,
    Roles,
}
