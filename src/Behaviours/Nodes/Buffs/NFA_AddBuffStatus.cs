namespace Keepfall.Game;

/// <summary>Adds one modifier to a status, until something removes it.</summary>
public sealed class NFA_AddBuffStatus : NFStatusAction
{
    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        if (TargetOrLast() is { } target && tree.GetObjP(buffDataStr) is { } value) Add(target, statusType, value);
        MyStop();
    }
}
