namespace Keepfall.Game;

/// <summary>The kinds of level-up rules.</summary>
public enum EnumLVUPType
{
    /// <summary>A value for each level, which replaces the start value or is added to it.</summary>
    覆盖,

    /// <summary>A rate for each level.</summary>
    比率,
}
