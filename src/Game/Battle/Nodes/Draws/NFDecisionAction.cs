namespace Keepfall.Game;

/// <summary>
/// A node that makes one value. With <see cref="NFActionSync.needSync"/> the deciding client makes it and sends it; without, each client makes
/// its own, and they agree only if they share the seed. A result key that the tree doesn't have is put on its blackboard.
/// </summary>
public abstract class NFDecisionAction<T> : NFInstantSyncAction
{
    protected abstract string? ResultKey { get; }

    protected abstract T Decide();

    /// <summary>A generator from a seed; for 0 from one that the clients don't share.</summary>
    protected static Random Seeded(int seed) => new(seed != 0 ? seed : FreshSeed());

    /// <summary>The generator of the <see cref="RandomSeed"/> under a key, if there is one.</summary>
    protected Random? SharedAt(string? key) => key.IsNullOrEmpty() ? null : (tree.GetObjP(key) as RandomSeed)?.random;

    protected override void DeclareKeys() => SetBBKeys<T>(ResultKey);

    protected sealed override void PerSync(object? arg) => Write(ResultKey, Decide());

    /// <summary>The decision or the packet has put the value in place.</summary>
    protected sealed override void Run() { }
}
