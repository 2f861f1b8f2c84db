/*
 * Sets stopTime to the current time plus the formula's value; an empty formula counts as 0.01, and
 * zero stops at once.
 */
namespace Keepfall.Game;

/// <summary>Waits for seconds of fight time.</summary>
public sealed class NFA_WaitTime : NFActionParam
{
    [NFFormula] public string waitTime = "0.01";

    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        var wait = tree.GetExpressionVal(waitTime.IsNullOrEmpty() ? "0.01" : waitTime);
        if (wait == 0) MyStop();
        else stopTime = QelFixedUpdateManager.time + wait;
    }
}
