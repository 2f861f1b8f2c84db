namespace Keepfall.Game;

/// <summary>What a condition of a level is about.</summary>
public enum EndTaskSecondType
{
    ClearMonster,
    ResidueBlood,
    DestroyCastle,
    StageClearTime,
    DestroyEnemy,
    AbilityToDealDamage,
    UseCastleNumber,
    CantUseSkill,
    UseSkillMaxTimes,
    UseSkillMinTimes,
    SpecialDestroyCastle,
    NumberOfAttacks,
    TotalTimeOver,
    EnemyRoleDead,
}
