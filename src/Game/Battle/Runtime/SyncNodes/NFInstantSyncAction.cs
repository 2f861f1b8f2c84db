namespace Keepfall.Game;

/// <summary>A synchronised node that does its work at once.</summary>
public abstract class NFInstantSyncAction : NFActionSync
{
    public sealed override void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree)
    {
        base.Init(unit, info, tree);
        DeclareKeys();
    }

    public sealed override void MyStart()
    {
        Run();
        MyStop();
    }

    /// <summary>Names the values that travel in the packet, with <see cref="NFActionSync.SetBBKeys{T}"/>.</summary>
    protected abstract void DeclareKeys();

    protected abstract void Run();
}
