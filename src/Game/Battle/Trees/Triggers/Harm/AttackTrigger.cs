using System.Collections;

namespace Keepfall.Game;

/// <summary>A unit attacks another.</summary>
public abstract class AttackTrigger<S> : QueueTrigger<S, NFAttackEvent> where S : class
{
    /// <summary>How long to keep listening after the unit is destroyed: its projectiles can still hit.</summary>
    static readonly WaitSeconds afterwards = new(1);

    [NFReads<NFUnitInfo>] public string? listenUnitName;
    [NFWrites<NFUnitInfo>] public string? attackTargetUnit;
    [NFWrites<float>] public string? attackHarmValue;

    Routine? farewell;

    protected sealed override bool OnePerStart => true;

    /// <summary>Keeps a destroyed source during that grace period, unless another unit is found.</summary>
    protected sealed override S? FindSource() => FindUnit() ?? (farewell is { Running: true } ? Source : null);

    protected abstract S? FindUnit();

    protected override void Write(NFAttackEvent attack)
    {
        SetDataToBBTree(attackTargetUnit, attack.target);
        SetDataToBBTree(attackHarmValue, attack.harm);
    }

    protected sealed override void ListenedUnitDestroyed()
    {
        farewell?.Stop();
        farewell = NFFight.current?.StartRoutine(WaitCancelBind());
    }

    protected sealed override void StopListening()
    {
        farewell?.Stop();
        base.StopListening();
    }

    IEnumerator WaitCancelBind()
    {
        yield return afterwards;
        StopListening();
    }
}
