namespace Keepfall.Game;

/// <summary>Of what a parameter holds the id.</summary>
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
