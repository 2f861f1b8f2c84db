namespace Keepfall.Game;

/// <summary>Counts down to the next phase of the two camps, and then loads their screen again.</summary>
public sealed class CampClock : Component
{
    public Label timeLabel = null!;
    public LeftTime leftTime = null!;

    DateTime target;
    int secondsLeft;

    /// <param name="until">In Unix seconds.</param>
    public void Load(string caption, long until)
    {
        timeLabel.Text = caption;
        target = GamePara.TimeStampToTime(until);
        secondsLeft = -1;
    }

    protected override void OnFrame()
    {
        var left = GamePara.SecondsUntil(target);
        if (left == secondsLeft) return;
        secondsLeft = left;
        leftTime.SetVal(TimeSpan.FromSeconds(left));
        if (left == 0) ActivityWidget.instance?.Load();
    }
}
