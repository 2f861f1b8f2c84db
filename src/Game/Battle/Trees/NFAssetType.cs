namespace Keepfall.Game;

/// <summary>The kinds of assets that a fight loads. Those up to <see cref="Roles"/> each have a configuration table.</summary>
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

    /// <summary>A unit of any kind; its id tells which table it is in.</summary>
    Unit,
}
