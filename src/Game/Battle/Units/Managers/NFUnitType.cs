namespace Keepfall.Game;

/// <summary>The kinds of units that nodes can create.</summary>
public enum NFUnitType
{
    Arrows,
    Buffs,
    Rangeitems,
    Servants,
    Stages,
    Roles,
}
