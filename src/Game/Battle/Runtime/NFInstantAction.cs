namespace Keepfall.Game;

/// <summary>A node that does its work at once.</summary>
public abstract class NFInstantAction : NFActionParam
{
    public sealed override void MyStart(object? arg)
    {
        base.MyStart(arg);
        Run(arg);
        MyStop();
    }

    protected abstract void Run(object? arg);
}
