namespace Keepfall.Game;

/// <summary>The button of the gifts that are offered for a while, with the time that is left of the first to go; hidden without any.</summary>
public sealed class TriggerPackageBut : Component
{
    public Label label = null!;

    DateTime end;
    int shown;

    public void Load(ZUserData player)
    {
        var now = GamePara.GetServerTime();
        end = player.GetLatelyTimeTriggerGift() is { } gift ? GamePara.TimeStampToTime(gift.GetVal("uptime", 0L)) : default;
        shown = -1;
        Object.Active = end > now;
    }

    protected override void OnFrame()
    {
        var left = end - GamePara.GetServerTime();
        if ((int)left.TotalSeconds == shown) return;
        shown = (int)left.TotalSeconds;
        label.Text = $"{shown / 3600:00}:{left:mm\\:ss}";
        if (shown <= 0) Object.Active = false;
    }
}
