namespace Keepfall.Game;

/// <summary>The death of the bat caller.</summary>
public sealed class NFActionMount_45121_3DAnim : AnimatorDeath
{
    protected override float Seconds => .5f;
}
