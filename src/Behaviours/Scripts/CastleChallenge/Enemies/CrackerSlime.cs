namespace Keepfall.Game;

/// <summary>Bursts like the bomb slime. It comes in larger crowds, behind which the bomb slimes stay visible.</summary>
public sealed class CrackerSlime : BombSlime
{
    protected override StartZAttribute? StartZ => new(2, 2, 3);
}
