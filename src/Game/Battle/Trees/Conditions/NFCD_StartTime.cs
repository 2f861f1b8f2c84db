/*
 * Compares the current fight's startCountdown with a formula that the tree evaluates.
 */
namespace Keepfall.Game;

/// <summary>The fight has lasted longer than <c>targetTime</c> seconds.</summary>
public sealed class NFCD_StartTime : NFCondition
{
    public enum CheckType
    {
        游戏时间大于指定时间,
    }

    [NFParam] public CheckType checkType;
    [NFFormula(Needed = true)] public string targetTime = "";

    /// <summary>
    /// The comparison is strict: 10 against a target of 10 is false. Without a current fight the
    /// result is false.
    /// </summary>
    public override bool GetResult() =>
        checkType == CheckType.游戏时间大于指定时间 && NFFightSync.current is { startCountdown: var time } && nfActionTree.GetExpressionVal(targetTime) < time;
}
