using System.Collections;

namespace Keepfall.Game;

/// <summary>Presents server rewards: card choices, special prizes, toasts with flying currencies, and chests one by one.</summary>
public sealed partial class ZUITool
{
    /// <param name="trans">Where currencies fly from; by default the middle of the screen.</param>
    /// <param name="cost">What the player paid.</param>
    /// <param name="flushOverAction">Runs when the player's data is up to date, before the tips.</param>
    public void OpenShowAwardWidget(Hashtable? data, UiRect? trans = null, Prize? cost = null, Action? flushOverAction = null)
    {
        if (data is { Count: > 0 }) ShowAwards([data], trans, cost, flushOverAction);
    }

    /// <summary>Shows the rewards of several prize tables together.</summary>
    public void OpenShowAwardWidget(List<Hashtable>? data, UiRect? trans = null, Action? flushOverAction = null)
    {
        if (data is not null) ShowAwards(data, trans, null, flushOverAction);
    }

    /// <summary>Shows all rewards as the contents of the first chest among them; without a chest, like other rewards.</summary>
    public void OpenShowAwardWidgetGetScorePrize(Hashtable? data)
    {
        if (data is null) return;
        GetAllPrize(data, out _, out var boxIds);
        if (boxIds.Count > 0) StartRoutine(OpenBoxTask([data], boxIds));
        else OpenShowAwardWidget(data);
    }

    /// <summary>Lists all prizes in a panel with a repeat button; see <see cref="ShowAllAwardPanel.Open"/>.</summary>
    public void OpenShowAllAwardPanel(
        List<Hashtable> data, UiRect? prizeTrans, Action? leftAction, string leftButString, Action? closeAction, Hashtable? costData, Prize? extraPrize)
    {
        var prizes = data.SelectMany(table => GetAllPrize(table, out _, out _)).ToList();
        Open<ShowAllAwardPanel>()?.Open(prizes, prizeTrans, leftAction, leftButString, closeAction, costData, extraPrize);
    }

    public void OpenShowAllAwardPanel(Hashtable? data, UiRect? prizeTrans, Action? leftAction, string leftButString, Action? closeAction, Hashtable? costData)
    {
        if (GetAllPrize(data, out _, out _).Count > 0) OpenShowAllAwardPanel([data!], prizeTrans, leftAction, leftButString, closeAction, costData, null);
    }

    /// <summary>Lists prizes under a title.</summary>
    public void OpenCommonPrizeDialog(List<Prize> prizes, string title) => Open<JBSBoxPrizeDialog>()?.Load(prizes, title, "", "");

    public void OpenCommonPrizeDialog(List<int> item_ids, string title) => OpenCommonPrizeDialog(item_ids.ConvertAll(id => new Prize(id, 1)), title);

    public void OpenCommonPrizeDialog(Hashtable? data, string title)
    {
        if (GetAllPrize(data, out _, out _) is { Count: > 0 } prizes) OpenCommonPrizeDialog(prizes, title);
    }

    /// <summary>A gift pack's contents: guaranteed items first, then random ones.</summary>
    public static List<Hashtable> ShowLiBaoItem(Hashtable config)
    {
        return [.. Items("items", mustGet: true), .. Items("suiji_item_prize", mustGet: false)];

        IEnumerable<Hashtable> Items(string column, bool mustGet) =>
            from item in config.GetVal(column, "").Split('|', StringSplitOptions.RemoveEmptyEntries)
            select new Hashtable { ["str"] = item, ["mustGet"] = mustGet };
    }

    void ShowAwards(List<Hashtable> tables, UiRect? trans, Prize? cost, Action? flushOverAction)
    {
        List<Prize> prizes = [];
        List<Hashtable> boxes = [];
        List<int> boxIds = [];
        foreach (var table in tables)
        {
            prizes.AddRange(GetAllPrize(table, out var closed, out var ids));
            boxes.AddRange(closed);
            boxIds.AddRange(ids);
        }
        if (prizes.Exists(static prize => prize.type == PrizeType.choose_card)) StartRoutine(_ChooseCardTask(prizes));
        else if (prizes.Count > 0) ShowPrizeTip(prizes, cost, trans: trans, flushOverAction: flushOverAction);
        if (boxes.Count > 0) StartRoutine(OpenBoxTask(boxes, boxIds));
    }

    /// <summary>Lets the player pick a card for each choice card, then shows all prizes.</summary>
    IEnumerator _ChooseCardTask(List<Prize> prizes)
    {
        ClickPause.Begin();
        var choices = Prize.TidyPrizeList(prizes).ToLookup(static prize => prize.type == PrizeType.choose_card);
        List<Prize> rest = [.. choices[false]];
        foreach (var card in choices[true])
        {
            // Wait for a choice panel that is already open.
            do yield return new FreeMoment(ByItself.NextPrize);
            while (Opened<CheckBuyNumPanel>() is not null);
            var panel = CheckBuyNumPanel.OpenShopConfirmPanel(CheckBuyNumPanel.OpenType.自选卡弹窗, chosen => rest.AddRange(GetAllPrize(chosen)),
                new() { ["itemId"] = card.id, ["cardCount"] = card.count });
            while (panel.IsLive()) yield return null;
        }
        if (rest.Count > 0) ShowPrizeTip(rest);
    }
}
