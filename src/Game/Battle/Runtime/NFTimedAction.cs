namespace Keepfall.Game;

/// <summary>A node that does something in every step until it stops itself or its tree moves on. Its steps allocate nothing.</summary>
public abstract class NFTimedAction : NFActionParam
{
    readonly Ticker ticker;

    protected NFTimedAction() => ticker = new(this);

    protected static float StepLength => QelFixedUpdateManager.deltaTime;

    public sealed override void MyStart(object? arg)
    {
        base.MyStart(arg);
        Begin();
    }

    public sealed override void MyStop()
    {
        StopTicking();
        // Before the transitions are notified: their conditions may read what End writes.
        if (Active) End();
        base.MyStop();
    }

    /// <summary>Reads the parameters, then calls <see cref="StartTicking"/> or <see cref="MyStop"/>.</summary>
    protected abstract void Begin();

    /// <summary>An error ends the ticks and is logged with unit, tree and node.</summary>
    protected abstract void Tick();

    /// <summary>Called once for each start, however the node stops.</summary>
    protected virtual void End() { }

    /// <param name="owner">The ticks pause with this unit's logic and end with its life.</param>
    protected void StartTicking(NFUnit owner) => ticker.StartOn(owner);

    /// <summary>The node stays active.</summary>
    protected void StopTicking() => ticker.Stop();

    sealed class Ticker(NFTimedAction node) : LastingRoutine
    {
        Lifetime ownerLife;

        public void StartOn(NFUnit owner)
        {
            ownerLife = owner.Life;
            Start(owner);
        }

        public override bool MoveNext()
        {
            if (!ownerLife.Alive) return false;
            try
            {
                node.Tick();
                return true;
            }
            catch (Exception e)
            {
                CurrentNFAction = node;
                node.tree.LogError(e);
                return false;
            }
        }

        public override long SpareTurns(float step) => 0;
    }
}
