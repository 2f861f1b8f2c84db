/*
 * Shows two rankings in tabs, each with its own list, page and time of making. OnClick picks the
 * tab and either shows the list already held or starts LoadTask, which asks the server for 20 rows
 * at a time and ends in Show. OnFrame counts down to the moment the list expires and then loads it
 * afresh, while a page that is scrolled far enough asks for more rows through NeedsMore. Both ways
 * of loading share the one routine in loading, and current decides which page Show fills.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The points of all players and of all guilds. It renews itself while it is open.</summary>
public sealed class RankingListDialog : OnceDialog
{
    const float RowWidth = 676;
    const int PageSize = 20, Guilds = 1;

    /// <summary>From here on the first three rows are out of view.</summary>
    const float FirstRows = 212;

    public Label titleText = null!, rankPlayerFreshText = null!, noUnionTip = null!;
    public SceneObject noUnion = null!, btn_OpenUnion = null!;

    /// <summary>Players, guilds.</summary>
    public ButCommonItem[] tabs = [];
    public RankView[] pages = [];

    /// <summary>Names the first three while their rows are out of view.</summary>
    public SceneObject famous = null!;
    public FamousMan[] famousMen = [];

    /// <summary>A list, the call that loads it, and the parameter with the seconds for which the server keeps it.</summary>
    sealed record Tab(string Title, string Call, string Interval)
    {
        public RankingServiceInfos List { get; } = new();

        /// <summary>When the server made the list, in Unix seconds.</summary>
        public long Time { get; set; }
    }

    /// <summary>
    /// The order is shared with tabs, pages and the constant Guilds: one index picks the button,
    /// the page and the list.
    /// </summary>
    readonly Tab[] lists = [new("个人排行", "GetRankInfos", "rank_list_refresh_time"), new("公国排行", "GetUnionRankInfos", "union_rank_list_refresh_time")];

    /// <summary>
    /// At -1 no tab is chosen yet, so OnFrame rests and the first OnClick(0) isn't taken for a
    /// repeated click.
    /// </summary>
    int current = -1;
    Routine? loading;
    int secondsLeft;

    bool IsLoading => loading is { Running: true };

    public void Open()
    {
        foreach (var (i, tab) in tabs.Index()) tab.Init(() => OnClick(i));
        OnClick(0);
        FadeIn();
    }

    public void OpenUnionWidget()
    {
        Ui.SkipWidget(SystemType.公国);
        Close();
    }

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var page in pages)
        {
            page.NeedsMore += () => Load(next: true);
            page.list.Moved += _ => famous.Active = page.Offset > FirstRows;
        }
    }

    protected override void OnFrame()
    {
        // Time stays 0 until a request has ended. Without this check a list that was never loaded
        // would count as expired.
        if (current < 0 || IsLoading || lists[current].Time == 0) return;
        var left = SecondsLeft(lists[current]);
        // The text is written only when the second changes: 75 seconds left give "1分15秒后刷新".
        if (left <= 0) Load(next: false);
        else if (left != secondsLeft) rankPlayerFreshText.Text = $"{left / 60}分{left % 60}秒后刷新";
        secondsLeft = left;
    }

    /// <summary>
    /// The list expires at the time the server made it plus the configured seconds, not counted
    /// from when the answer arrived.
    /// </summary>
    static int SecondsLeft(Tab tab) => GamePara.SecondsUntil(GamePara.TimeStampToTime(tab.Time).AddSeconds(GamePara.gameConfig.GetVal(tab.Interval, 0)));

    Hashtable FamousOf(Hashtable entry)
    {
        var name = entry.GetVal("name", "");
        return new()
        {
            ["name"] = current == Guilds ? ResidentMark.NameOfGuild(entry.GetVal("guild_id", 0), name) : ResidentMark.NameOf(entry.GetVal("userid", 0), name),
            ["point"] = entry["weiwang"],
        };
    }

    void OnClick(int tab)
    {
        if (tab == current) return;
        // LoadTask ends by showing the current page, so a request of the tab being left must not
        // run on. If that tab had no answer yet, its Time is still 0 and the next click on it
        // loads again.
        loading?.Stop();
        current = tab;
        foreach (var (i, button) in tabs.Index())
        {
            button.Load(i == tab);
            pages[i].Object.Active = i == tab;
        }
        titleText.Text = lists[tab].Title;
        noUnion.Active = false;
        // A list that was asked for before is shown from memory where the player left it. If it
        // has expired meanwhile, OnFrame renews it.
        if (lists[tab].Time != 0)
        {
            Show(pages[tab].Offset);
            return;
        }
        pages[tab].Wait();
        Load(next: false);
    }

    void Load(bool next) => loading = StartRoutine(LoadTask(lists[current], next));

    IEnumerator LoadTask(Tab tab, bool next)
    {
        // Places count from 1: with nothing held it asks for 1 to 20, with 20 rows held for 21 to
        // 40. A renewal ignores the rows held and starts at 1.
        var held = next ? tab.List.RankingInfos.Count : 0;
        var request = ZServer.instance!.InvokWithoutMask(tab.Call, held + 1, held + PageSize);
        yield return request;
        if (request is not { code: 0, data: Hashtable answer })
        {
            // So that it isn't asked again at once.
            tab.Time = GamePara.GetServerTimeTick();
            yield break;
        }
        var time = answer.GetVal("time", 0L);
        if (next && time != tab.Time)
        {
            // The server has a new list: rows of two lists never stand together.
            yield return LoadTask(tab, next: false);
            yield break;
        }
        tab.Time = time;
        var rows = answer.GetValList<Hashtable>("all") ?? [];
        // Old rows go only once the new ones are here. On a renewal held is 0 and the whole list
        // is replaced; on a further page the rows before held stay and the new ones follow them.
        tab.List.RankingInfos.RemoveRange(held, tab.List.RankingInfos.Count - held);
        tab.List.RankingInfos.AddRange(rows);
        // A full page means that there may be more. If the ranking ends exactly at 40, the third
        // request brings no rows and ends the paging.
        tab.List.HasMore = rows.Count == PageSize;
        tab.List.SelfRankInfo = answer["user"] as Hashtable;
        // A further page keeps the scroll position, a new list starts at the top.
        Show(next ? pages[current].Offset : 0);
    }

    void Show(float offset)
    {
        var (page, list) = (pages[current], lists[current].List);
        page.Show(list, RowWidth, offset);
        famous.Active = page.Offset > FirstRows;
        // With fewer than three rows the remaining men get null, but still their place.
        foreach (var (i, man) in famousMen.Index()) man.Load(list.RankingInfos.ElementAtOrDefault(i) is { } entry ? FamousOf(entry) : null, i + 1);
        // Only the guild tab shows the notice, when the answer held no row for the player's own
        // guild. It then offers the way to the guilds, or the reason why they are still locked.
        noUnion.Active = current == Guilds && list.SelfRankInfo is null;
        if (!noUnion.Active) return;
        var guilds = Player.GetSystemUnlockInfo(SystemType.公国);
        btn_OpenUnion.Active = guilds.GetVal("isUnlock", false);
        noUnionTip.Text = btn_OpenUnion.Active ? "尚未加入公国" : guilds.GetVal("lockStr", "");
    }
}
