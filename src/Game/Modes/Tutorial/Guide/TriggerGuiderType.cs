namespace Keepfall.Game;

/// <summary>What makes a guide due. The number that it compares with is the first value of the guide's row.</summary>
public enum TriggerGuiderType
{
    /// <summary>Never: something else starts it.</summary>
    Abandon,

    /// <summary>At once, also right after the login.</summary>
    Contain,

    /// <summary>The heroes' grade is at least the value.</summary>
    PlayerLevel,

    /// <summary>The main task lies behind the value.</summary>
    Task,

    SystemUnlock,

    /// <summary>That chest of the exploration has been opened.</summary>
    GetMapAsset,

    /// <summary>That monster of the exploration has been beaten.</summary>
    KillMapMonster,

    /// <summary>So many monsters of the exploration have been beaten.</summary>
    KillMapMonsterNumber,

    /// <summary>That level of the castle challenge is being fought.</summary>
    CastleCore,

    /// <summary>One of the skills listed is unlocked.</summary>
    GetTargetSkill,

    /// <summary>That monster of the exploration is being fought for the first time.</summary>
    NewPveMonster,

    /// <summary>The exploration's stamina is at most the value.</summary>
    NewPvePower,
}
