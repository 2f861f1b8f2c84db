namespace Keepfall.Game.Tests;

/// <summary>A node that runs until someone stops it.</summary>
public sealed class Stay : NFActionParam
{
    public object? Arg;

    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        Arg = arg;
    }
}
