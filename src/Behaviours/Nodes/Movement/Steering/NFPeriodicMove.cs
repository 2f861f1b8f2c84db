namespace Keepfall.Game;

/// <summary>Steers the node's unit every few steps, at the tree's "speed", unless the unit is pinned or told to stop.</summary>
public abstract class NFPeriodicMove : NFTimedAction
{
    /// <summary>The unit stands still while this is true.</summary>
    [NFReads<bool>] public string? stop;

    /// <summary>Steps between two steering updates; below 2 it steers in every step.</summary>
    [NFParam] public int setSpeedFrameCount;

    int steps;
    bool stopped;

    protected int Period => Math.Max(1, setSpeedFrameCount);

    protected float Speed { get; private set; }

    protected sealed override void Begin()
    {
        if (unit.trans is null) throw new QelException("单位不受力");
        Speed = tree.GetP<float>("speed");
        steps = 0;
        stopped = false;
        Prepare();
        StartTicking(unit);
    }

    protected sealed override void Tick()
    {
        if (++steps % Period != 0) return;
        var wasStopped = stopped;
        stopped = Read<bool>(stop);
        if (stopped && !wasStopped) Halt(unit.trans!);
        else if (!stopped && !unit.IsPinned) Steer(unit.trans!);
    }

    protected abstract void Prepare();

    protected abstract void Steer(NFTransform motion);

    protected virtual void Halt(NFTransform motion) => motion.SetTargetSpeed(0, 0);
}
