namespace Keepfall.Game;

/// <summary>A monster without tricks.</summary>
[Placeholder("castle challenge monsters")]
public sealed class RoadWalker : CastleCoreServantAttack
{
    protected override StartZAttribute? StartZ => new(12, 1);
}
