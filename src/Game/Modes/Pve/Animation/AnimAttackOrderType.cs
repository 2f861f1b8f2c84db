namespace Keepfall.Game;

/// <summary>The more urgent attacks cut the normal ones short.</summary>
public enum AnimAttackOrderType
{
    Special,
    Normal,
}
