namespace Keepfall.Game;

/// <summary>The kind of asset whose id a parameter holds.</summary>
public enum NFIDType
{
    None,
    Arrow,
    Buff,
    RangeItem,
    Servant,
    Skill,
    Stage,
    Role,
    Effect,
    Sound,
    Unit,
}
