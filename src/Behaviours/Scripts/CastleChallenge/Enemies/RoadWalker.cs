namespace Keepfall.Game;

/// <summary>One without tricks: it walks, and its trees do the rest.</summary>
public sealed class RoadWalker : CastleCoreServantAttack
{
    protected override StartZAttribute? StartZ => new(12, 1);
}
