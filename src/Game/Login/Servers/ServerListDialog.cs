/*
 * Lets the player pick the game server and writes the choice to VServer.current at once, without a
 * confirm step. Open passes the list to Load, which builds the tabs and clicks the first;
 * ClickGroupBtn then fills the rows, and their clicks arrive at ClickServerItem. The selected tab
 * and row are remembered so that the next choice can reset them.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The choice of the game server: a tab of recommended ones, and a tab for every ten ids.</summary>
public sealed class ServerListDialog : Component
{
    const int GROUP_COUNT = 10;
    const float FadeSeconds = .2f;

    public NewMailBtn serverGroupBtnTemp = null!;
    public ServerItem serverItemTemp = null!;
    public SceneObject groupBtnParent = null!, serverItemParent = null!;
    public CanvasGroup canvasGroup = null!;

    List<Hashtable> serverDataList = [];
    NewMailBtn? selectedGroupBtn;
    ServerItem? selectedItem;

    public List<NewMailBtn> groupBtnList { get; private set; } = [];

    public List<ServerItem> serverItemList { get; private set; } = [];

    public void Open(List<Hashtable> data)
    {
        Object.Active = true;
        Load(data);
        canvasGroup.FadeIn(FadeSeconds);
    }

    public void Close() => canvasGroup.FadeOut(FadeSeconds).WhenDone(() => Object.Active = false);

    public void ClickGroupBtn(NewMailBtn tab)
    {
        if (tab == selectedGroupBtn) return;
        selectedGroupBtn?.UnSelect();
        selectedGroupBtn = tab;
        tab.Select();
        var index = groupBtnList.IndexOf(tab);
        // Rounding up puts ids 1 to 10 on tab 1 and id 11 on tab 2, since (11 + 9) / 10 is 2. The
        // captions set in Load must follow the same ranges.
        var servers = index == 0 ? Recommended() : [.. serverDataList.Where(row => (Id(row) + GROUP_COUNT - 1) / GROUP_COUNT == index).OrderByDescending(Id)];
        serverItemList = Fill(serverItemParent, serverItemTemp, servers.Count, row => row.OnClick += ClickServerItem);
        foreach (var (row, server) in serverItemList.Zip(servers)) row.Load(server);
        // Null if the chosen server isn't on this tab; then no row is highlighted.
        selectedItem = serverItemList.FindLast(row => row.serverId == VServer.current?.serverId);
        selectedItem?.Selected();

        static int Id(Hashtable row) => row.GetVal("id", 0);
    }

    /// <summary>A click on the chosen server closes the dialog.</summary>
    public void ClickServerItem(ServerItem item)
    {
        if (item == selectedItem) Close();
        // Must come before Selected: when both are the same row, the reverse order would leave it
        // without its highlight.
        selectedItem?.UnSelected();
        selectedItem = item;
        item.Selected();
        VServer.current?.serverId = item.serverId;
    }

    static List<T> Fill<T>(SceneObject parent, T template, int count, Action<T> bind) where T : Component
    {
        parent.ResetChildrenCount(count, () =>
        {
            var copy = template.Object.Copy(parent);
            copy.Active = true;
            // Runs inside the factory, so a copy is bound once, however often Fill is called.
            bind(copy.Get<T>()!);
            return copy;
        });
        return [.. parent.Children.ToArray().Take(count).Select(child => child.Get<T>()!)];
    }

    void Load(List<Hashtable> data)
    {
        serverDataList = data;
        // The extra tab holds the recommendations: 23 servers give 1 + 32 / 10 = 4 tabs, and an
        // empty list still gives the one clicked below.
        groupBtnList = Fill(groupBtnParent, serverGroupBtnTemp, 1 + (data.Count + GROUP_COUNT - 1) / GROUP_COUNT, tab => tab.AddListener(ClickGroupBtn));
        foreach (var (i, tab) in groupBtnList.Index())
        {
            tab.textName.Text = i == 0 ? "推荐服务器" : $"{GROUP_COUNT * (i - 1) + 1}服-{GROUP_COUNT * i}服";
            tab.isFirst = i == 0;
            tab.UnSelect();
        }
        // Without this, ClickGroupBtn would return early if the first tab was still the selected
        // one, and the rows would keep the old data.
        selectedGroupBtn = null;
        ClickGroupBtn(groupBtnList[0]);
    }

    /// <summary>The newest open server, an empty row, then the player's own servers with the last played first.</summary>
    List<Hashtable?> Recommended()
    {
        var newest = serverDataList.Where(row => ServerItem.TimeOf(row, "open_time") < Device.Now).MaxBy(row => ServerItem.TimeOf(row, "open_time"));
        // Leaves out the newest server, which would otherwise appear twice if the player has a
        // role there.
        var own = serverDataList.Where(row => row != newest && row.GetVal("roleid", 0) > 0).OrderByDescending(row => row.GetVal("lasttime", 0L));
        return newest is null ? [.. own] : [newest, null, .. own];
    }
}
