namespace Keepfall.LocalServer;

/// <summary>The tasks for a new account's first weeks: rounds of seven days, each of which opens a page. All pages of a round stay until it ends.</summary>
public sealed class SevenDays
{
    const int DaysARound = 7;

    /// <summary>The open ones.</summary>
    public List<SevenDayPage> Pages { get; } = [];

    /// <summary>All seven pages; those that aren't open yet have no progress.</summary>
    public IEnumerable<object> States(Player player) =>
        from day in Enumerable.Range(1, Pages.Count == 0 ? 0 : DaysARound)
        let open = Pages.Find(page => page.Day == day)
        let page = open ?? new SevenDayPage { Round = Pages[0].Round, Day = day, Player = player }
        from task in page.Rows
        select open?.StateOf(task) ?? new { id = task.Id, day_num = day, status = TaskStatus.UnderWay, progress = 0 };

    /// <summary>The round and when it began, as clients read it; empty after the last round.</summary>
    public string Text(Player player) =>
        Pages is [var first, ..]
            ? $"{first.Round},{new DateTimeOffset(FirstDay(player).AddDays((first.Round - 1) * DaysARound), player.Now.Offset).ToUnixTimeSeconds()}"
            : "";

    public SevenDayPage PageOf(int task) => Pages.Find(page => page.Rows.Any(row => row.Id == task)) ?? throw new RefusedException("没有这个任务");

    internal void Turn(Player player)
    {
        var (round, day) = Math.DivRem((player.Today.ToDateTime(default) - FirstDay(player)).Days, DaysARound);
        if (Pages is [var first, ..] && first.Round != round + 1)
        {
            Letters.SendLeft(player, Festival.NameOf(SystemType.七日任务, player.Now), [.. Pages.SelectMany(static page => page.Left)]);
            Pages.Clear();
        }
        if (Tables.Get("huodong_qitian_conf").Find(round + 1) is null) return;
        while (Pages.Count <= day) Pages.Add(new() { Round = round + 1, Day = Pages.Count + 1, Player = player });
    }

    static DateTime FirstDay(Player player) => player.Created.DateTime.Date;
}
