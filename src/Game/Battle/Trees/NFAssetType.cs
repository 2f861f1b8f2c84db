namespace Keepfall.Game;

/// <summary>The kinds of what a fight is made of. Up to <see cref="Roles"/> each has a table of its own.</summary>
public enum NFAssetType
{
    Arrows,
    Buffs,
    Rangeitems,
    Servants,
    Skills,
    Stages,
    Roles,
    Effects,
    Sounds,
    Models,

    /// <summary>Any unit; the table is chosen by the id.</summary>
    Unit,
}
