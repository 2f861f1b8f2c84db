namespace Keepfall.LocalServer;

/// <summary>What can be fetched once in each of its hours of the day: the free gift, and the meals.</summary>
[SavedAs("timed-gifts")]
public sealed class TimedGifts : PlayerRecord
{
    /// <summary>By activity, when the last hours began in which the player took something.</summary>
    public Dictionary<SystemType, DateTimeOffset> Taken { get; } = [];

    /// <summary>Whether the hours that began last today still have their gift. Before the first it waits for them.</summary>
    public bool Waits(SystemType activity) =>
        Times(activity).LastOrDefault(time => time.Start <= Now) is not { Gift: not null } last || !IsTaken(activity, last.Start);

    public Prizes Take(SystemType activity)
    {
        var (start, _, gift) = Times(activity).FirstOrDefault(time => time.Start <= Now && Now <= time.End);
        Refuse.If(gift is null, "还没到发放时间");
        Refuse.If(IsTaken(activity, start), "奖励已领取");
        Taken[activity] = new(start, Player.Now.Offset);
        return Player.Inventory.Grant(gift!);
    }

    DateTime Now => Player.Now.DateTime;

    bool IsTaken(SystemType activity, DateTime start) => Taken.GetValueOrDefault(activity).DateTime >= start;

    /// <summary>Today's, out of a text such as 11,15;1000511,20|17,23;1000511,20: from hour, to hour; item, count.</summary>
    IEnumerable<(DateTime Start, DateTime End, Prizes Gift)> Times(SystemType activity) =>
        from entry in Festival.At(activity, Player.Now).value!.Split('|')
        let numbers = ZMethodTool.Split(entry.Replace(';', ','), ',', 0)
        select (Now.Date.AddHours(numbers[0]), Now.Date.AddHours(numbers[1]), new Prizes(numbers[2], numbers[3]));
}
