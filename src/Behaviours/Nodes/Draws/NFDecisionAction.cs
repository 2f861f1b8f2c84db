namespace Keepfall.Game;

/// <summary>
/// A node that produces one value. With <see cref="NFActionSync.needSync"/> the owning client computes and sends it; otherwise each client computes
/// its own, and they agree only if they share the seed. An unknown result key is created on the blackboard.
/// </summary>
public abstract class NFDecisionAction<T> : NFInstantSyncAction
{
    protected abstract string? ResultKey { get; }

    protected abstract T Decide();

    /// <summary>A generator with the given seed; 0 picks a new seed that the clients don't share.</summary>
    protected static Random Seeded(int seed) => new(seed != 0 ? seed : FreshSeed());

    /// <summary>The generator of the <see cref="RandomSeed"/> under a key, if there is one.</summary>
    protected Random? SharedAt(string? key) => key.IsNullOrEmpty() ? null : (tree.GetObjP(key) as RandomSeed)?.random;

    protected override void DeclareKeys() => SetBBKeys<T>(ResultKey);

    protected sealed override void PerSync(object? arg) => Write(ResultKey, Decide());

    /// <summary>Nothing to do: <c>PerSync</c> or the packet has written the value.</summary>
    protected sealed override void Run() { }
}
