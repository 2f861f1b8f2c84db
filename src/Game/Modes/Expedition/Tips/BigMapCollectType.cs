namespace Keepfall.Game;

/// <summary>What a <see cref="BigMapCollectDialog"/> offers.</summary>
public enum BigMapCollectType
{
    Box,
    Fog,
    Move,
}
