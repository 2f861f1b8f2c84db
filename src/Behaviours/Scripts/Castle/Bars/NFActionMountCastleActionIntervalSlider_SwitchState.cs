namespace Keepfall.Game;

/// <summary>The progress bar of a part that works and rests in turn: a flag chooses one of two pairs of values.</summary>
public sealed class NFActionMountCastleActionIntervalSlider_SwitchState : ActionIntervalBar
{
    public string checkStateStr = "";
    public string currentValueStr_True = "", maxValueStr_True = "", currentValueStr_False = "", maxValueStr_False = "";

    /// <summary>The bar empties instead of filling.</summary>
    public bool true_rateRevert, false_rateRevert;

    protected override void Begin()
    {
        var state = Source<bool>(checkStateStr);
        var on = Pair(maxValueStr_True, currentValueStr_True, true_rateRevert);
        var off = Pair(maxValueStr_False, currentValueStr_False, false_rateRevert);
        AddBar(() => (state() ? on : off).Max(), () => (state() ? on : off).Current());
    }

    (Func<float> Max, Func<float> Current) Pair(string maxSource, string currentSource, bool reversed)
    {
        var max = Source<float>(maxSource);
        var current = Source<float>(currentSource);
        return (max, reversed ? () => max() - current() : current);
    }
}
