/*
 * Accepts a player's complaint about another, at most one about the same player and a set number
 * in a day, and keeps it outside the database. Send gathers the whole report inside the
 * transaction and writes it once that has committed, while Today and Day are saved with the
 * player. CatchUp starts a new day's count when the record is opened.
 */
namespace Keepfall.LocalServer;

/// <summary>
/// Complaints about other players. The server's owner reads one line of each, and finds the rest in a file beside the save.
/// </summary>
[SavedAs("reports")]
public sealed class Reports : PlayerRecord
{
    const string FileName = "reports.jsonl";
    const int Reasons = 6, LongestText = 200, LinesKept = 20;

    /// <summary>The players reported today.</summary>
    public HashSet<int> Today { get; } = [];

    public DateOnly Day { get; private set; }

    /// <param name="reasons">From 1 to 6, as the client's dialog numbers them.</param>
    public void Send(int id, int[] reasons, string text)
    {
        var realm = Player.Realm;
        Refuse.If(id == Player.Id || Resident.Find(id) is not null, "不能举报这位玩家");
        var other = realm.GetPlayer(id);
        Refuse.If(reasons.Length == 0 || reasons.Distinct().Count() != reasons.Length || reasons.Any(static reason => reason is < 1 or > Reasons), "请至少选择一项");
        Refuse.If(Today.Contains(id), "今天已经举报过这位玩家了");
        Refuse.If(Today.Count >= Tables.Parameters.Int("report_day_num"), "今天的举报次数已经用完");
        text = text.Trim().Length > 0 ? ChatText.Clean(text, LongestText) : "";
        Today.Add(id);
        // The reported player's last 20 chat lines, newest first, copied so that the report holds
        // them by itself.
        var lines = realm.Database.Rows("SELECT chat, time, text FROM chat_lines WHERE player = $1 ORDER BY id DESC LIMIT $2",
            static row => new { Chat = row.GetString(0), Time = DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(1)), Text = row.GetString(2) }, id, LinesKept);
        var report = HashtableTool.ToCompactJson(new
        {
            Time = Player.Now,
            From = new { Player.Id, Player.Name },
            About = new { other.Id, other.Name },
            Reasons = reasons,
            Text = text,
            Lines = lines,
            LastDuel = Player.Get<FightRecords>().All.LastOrDefault(fight => fight.Other.Id == id),
        });
        var options = realm.Server.Options;
        // Waits for the commit: a call that fails leaves neither a line in the file nor a counted
        // report.
        realm.AfterCommit(() =>
        {
            File.AppendAllText(Path.Combine(options.Folder, FileName), report + "\n");
            options.ShowReport?.Invoke($"{Player.Name} (#{Player.Id}) 举报了 {other.Name} (#{id})，原因 {reasons.Join(',')}：{text}  详情见 {FileName}");
        });
    }

    protected override void CatchUp()
    {
        // Only a later day clears the list; if the clock goes back, the reports already made still
        // count.
        if (Player.Today <= Day) return;
        Day = Player.Today;
        Today.Clear();
    }
}
