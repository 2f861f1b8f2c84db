namespace Keepfall.Game;

/// <summary>An animation that a monster is to play.</summary>
/// <param name="action">What happens during it; null for a hit or a death.</param>
public readonly record struct AnimData(AnimType type, string animName, PlayAnimBaseInfo? action = null)
{
    public bool Exists => animName is not null;

    public AnimAttackOrderType attackOrderType => action?.animAttackOrderType ?? AnimAttackOrderType.Normal;

    /// <summary>The smaller, the more urgent.</summary>
    public int Rank => (int)type * 2 + (int)attackOrderType;
}
