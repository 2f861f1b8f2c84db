namespace Keepfall.Game;

/// <summary>What a monster's buff does to its bearer.</summary>
public enum BuffType
{
    // Factors.
    Attack,
    GetHarm,
    MoveSpeed,
    GetSkillHarm,
    SummonAttackSpeed,

    // States.
    CantSkill,
    IsHold,
    Blind,
    Dizziness,
    CantJump,
    Frozen,

    /// <summary>Damage at intervals.</summary>
    SetHp,
}
