namespace Keepfall.Game;

/// <summary>One strong slowing layer.</summary>
public sealed class BuffState_SlowSpeed_Single : BuffState_SlowSpeed
{
    // This kind isn't updated while empty, so a layer that leaves early would slow the carrier for good.
    public override void Pause()
    {
        base.Pause();
        UpdateRate(buffState.parent, 0);
    }
}
