using System.Collections;

namespace Keepfall.Game;

/// <summary>Base of the triggers for attacks.</summary>
public abstract class AttackTrigger<S> : QueueTrigger<S, NFAttackEvent> where S : class
{
    /// <summary>How long to go on listening to a destroyed unit, whose projectiles can still hit.</summary>
    static readonly WaitSeconds gracePeriod = new(1);

    [NFReads<NFUnitInfo>] public string? listenUnitName;
    [NFWrites<NFUnitInfo>] public string? attackTargetUnit;
    [NFWrites<float>] public string? attackHarmValue;

    Routine? graceTask;

    protected sealed override bool OnePerStart => true;

    /// <summary>A destroyed unit stays the source during the grace period, unless another one is found.</summary>
    protected sealed override S? FindSource() => FindUnit() ?? (graceTask is { Running: true } ? Source : null);

    protected abstract S? FindUnit();

    protected override void Write(NFAttackEvent attack)
    {
        SetDataToBBTree(attackTargetUnit, attack.target);
        SetDataToBBTree(attackHarmValue, attack.harm);
    }

    protected sealed override void ListenedUnitDestroyed()
    {
        graceTask?.Stop();
        graceTask = NFFight.current?.StartRoutine(WaitCancelBind());
    }

    protected sealed override void StopListening()
    {
        graceTask?.Stop();
        base.StopListening();
    }

    IEnumerator WaitCancelBind()
    {
        yield return gracePeriod;
        StopListening();
    }
}
