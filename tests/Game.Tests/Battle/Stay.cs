namespace Keepfall.Game.Tests;

/// <summary>A node that runs until someone stops it.</summary>
public sealed class Stay : NFActionParam
{
    public object? Arg;
    public int TimesCaughtUp;

    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        Arg = arg;
    }

    public override bool CaughtUp()
    {
        TimesCaughtUp++;
        return true;
    }
}
