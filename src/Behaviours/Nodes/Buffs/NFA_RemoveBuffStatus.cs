namespace Keepfall.Game;

/// <summary>Removes one modifier of that value from a status.</summary>
public sealed class NFA_RemoveBuffStatus : NFStatusAction
{
    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        if (UnitAt(targetUnitName) is { } target && tree.GetObjP(buffDataStr) is { } value) Remove(target, statusType, value);
        MyStop();
    }
}
