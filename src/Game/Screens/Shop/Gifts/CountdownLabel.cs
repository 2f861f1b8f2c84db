namespace Keepfall.Game;

/// <summary>Shows the time to a moment of the server's clock as hours, minutes and seconds.</summary>
public sealed class CountdownLabel : Component
{
    /// <summary>A language text with {0} for the time; 0 for the time alone.</summary>
    public int textId;

    /// <summary>Follows the time.</summary>
    public string suffix = "";

    /// <summary>The text turns red for the last minute.</summary>
    public bool warns;

    static readonly Color urgent = Color.Parse("ff9169");

    Color? usual;
    DateTime end;
    Action? ended;
    int shown;

    public void CountTo(DateTime end, Action? ended = null)
    {
        this.end = end;
        this.ended = ended;
        shown = -1;
    }

    protected override void OnFrame()
    {
        var left = GamePara.SecondsUntil(end);
        if (left == shown) return;
        shown = left;
        var time = WTool.GetTime(left);
        var label = Get<Label>()!;
        usual ??= label.Color;
        label.Text = (textId == 0 ? time : Language.Get(textId, time)) + suffix;
        if (warns) label.Color = left <= 60 ? urgent : usual.Value;
        if (left == 0) ended?.Invoke();
    }
}
