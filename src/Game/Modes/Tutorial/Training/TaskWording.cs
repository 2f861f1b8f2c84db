namespace Keepfall.Game;

/// <summary>What the placeholders of a task's text stand for.</summary>
public enum TaskWording
{
    /// <summary>All numbers of the row, each with its progress.</summary>
    Numbers,

    /// <summary>The first number as minutes and seconds.</summary>
    Time,

    /// <summary>The skill, or castle part, that the first number names; then the second with its progress.</summary>
    Skill,
    Part,

    /// <summary>The first number as it is; then the second with its progress.</summary>
    FirstNumber,
}
