namespace Keepfall.Game;

/// <summary>Whom a monster looks for.</summary>
public enum DetectionPriorityType
{
    Role,

    /// <summary>A servant that a skill has made.</summary>
    Summon,

    /// <summary>A machine of the castle.</summary>
    Castle,
}
