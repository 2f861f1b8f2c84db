namespace Keepfall.Game;

/// <summary>What a marked point of an entity is for.</summary>
public enum PosType
{
    Attack,
    Effect,
    Summon,
    Boom,
    Buff,
    Skill,
}
