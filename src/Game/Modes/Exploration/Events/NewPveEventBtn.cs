using System.Collections;

namespace Keepfall.Game;

/// <summary>An event on the map, with the time until it ends. The button is only there while the event is.</summary>
public sealed class NewPveEventBtn : Component
{
    public CountdownLabel timeText = null!;

    Hashtable? _data;

    public event QelEvent<Hashtable>? onClick;

    /// <summary>Unix seconds at which the event ends; 0 without one.</summary>
    public long EndTime => _data.GetVal("limit_time", 0L);

    /// <param name="data">The server's record of the event.</param>
    public void Load(Hashtable? data)
    {
        _data = data;
        Object.Active = EndTime > GamePara.GetServerTimeTick();
        if (Object.Active) timeText.CountTo(GamePara.TimeStampToTime(EndTime), () => Object.Active = false);
    }

    /// <summary>Counts down to the end of an event's panel. One that is already over makes an error.</summary>
    internal static void CountDown(CountdownLabel label, Hashtable data, string name, Action over)
    {
        var (end, now) = (GamePara.TimeStampToTime(data.GetVal("limit_time", 0L)), GamePara.GetServerTime());
        if (end < now) Log.Error($"{name}超时, _endTime:{end}\nnow:{now}");
        label.CountTo(end, over);
    }

    public void Click()
    {
        if (_data is not null) onClick?.Invoke(_data);
    }
}
