namespace Keepfall.Game;

/// <summary>Why a flight stands still.</summary>
[Flags]
public enum SetFlyTrackType
{
    /// <summary>It hasn't begun.</summary>
    Normal = 1,
    BeatBack = 2,
    Attack = 4,
    Dead = 8,
    SelectEnemy = 16,
    Skill = 32,
}
