/*
 * Runs one of three modes on a shared layout, picked by OpenType when the panel opens. Buying a
 * pack goes through Buy and ShopWidget. The two choice modes build cells from item strings, let
 * the player redraw or distribute cards, and send the result through Ask, which confirms first and
 * calls back only on a good answer. Complete then removes the panel and shows the prizes. The
 * visibility of closeBtn doubles as the permission to close.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>Sells a gift pack, or lets the player settle what a bought one gives. Those choices close only once the server has taken them.</summary>
public sealed class CheckBuyNumPanel : OnceDialog
{
    public enum OpenType { 购买弹窗, 随机卡弹窗, 自选卡弹窗 }

    const int FixedText = 1705, RandomText = 1707, NoRedrawsText = 1708, TooFewText = 1723, ChooseText = 1724;

    public LiBaoItemShow liBaoItemShow = null!;
    public SceneObject liBaoItemShopParent = null!, buying = null!, redrawing = null!, closeBtn = null!;
    public ChangeNumPanel buyCount = null!;
    public TotalPriceShow totalPriceShow = null!;
    public Label tipText = null!, infoText = null!, rangeText = null!;
    public Button comfirmBtn = null!;

    Action<Hashtable>? _ChooseCB;

    /// <summary>The random goods, or the candidates.</summary>
    List<LiBaoItemShow> cells = [];
    /// <summary>
    /// The selected index counts within cells, from 0; _myrangeNum is the number of redraws left.
    /// </summary>
    int selected, _myrangeNum;

    public Hashtable data { get; private set; } = [];

    /// <summary>Null while one is open.</summary>
    /// <param name="chooseCallback">Gets the prizes of a choice, to show them.</param>
    public static CheckBuyNumPanel? OpenShopConfirmPanel(OpenType openType, Action<Hashtable>? chooseCallback, Hashtable data)
    {
        var panel = Ui.Open<CheckBuyNumPanel>();
        panel?.Load(openType, chooseCallback, data);
        return panel;
    }

    /// <summary>Opens as soon as the one before it is gone.</summary>
    public static void OpenInTurn(OpenType openType, Hashtable data)
    {
        // Runs on Ui, since there is no panel yet that could carry the routine.
        Ui.StartRoutine(Wait());

        IEnumerator Wait()
        {
            while (Ui.GetSCanvasClidrenComponent<CheckBuyNumPanel>() is not null) yield return null;
            OpenShopConfirmPanel(openType, null, data);
        }
    }

    /// <summary>Called when the server has accepted the choice.</summary>
    public void Complete(Hashtable answer)
    {
        // Destroys directly, because Close does nothing while closeBtn is hidden, as it is during
        // a choice.
        Object.Destroy();
        if (_ChooseCB is { } show) show(answer);
        else Ui.OpenShowAwardWidget(answer);
    }

    public override void Close()
    {
        // In the choice modes the button is hidden, so other ways of closing that end up here are
        // ignored as well.
        if (closeBtn.Active) base.Close();
    }

    public void Buy()
    {
        if (!CanPay(data, buyCount.currentNum)) return;
        ShopWidget.BuyGift(data, null, buyCount.currentNum);
        Close();
    }

    public void Redraw()
    {
        // Without redraws left, only a message appears and the server isn't asked. The server gets
        // the position counted from 1, so the first cell is sent as 1. The cell and the number
        // left change only after it has answered with the new goods.
        if (_myrangeNum <= 0) Ui.ShowMessage(Language.Get(NoRedrawsText));
        else Ask<string>("确认要随机该道具么?", "CheckDoubleRandomInfo", [data["libaoid"], selected + 1], goods =>
        {
            cells[selected].Load(goods);
            ShowRedraws(_myrangeNum - 1);
        });
    }

    void Load(OpenType openType, Action<Hashtable>? chooseCallback, Hashtable record)
    {
        data = record;
        _ChooseCB = chooseCallback;
        // Set before the loaders run: LoadCandidates may show closeBtn again later.
        buying.Active = closeBtn.Active = openType == OpenType.购买弹窗;
        redrawing.Active = openType == OpenType.随机卡弹窗;
        comfirmBtn.Object.Active = !buying.Active;
        if (buying.Active) LoadPack();
        else if (redrawing.Active) LoadRandomGoods();
        else StartRoutine(LoadCandidates());
        FadeIn();
    }

    void LoadPack()
    {
        var row = GamePara.libaoConfig[data.GetVal("id", 0)];
        tipText.Text = "礼包内容";
        infoText.Text = row.GetVal("describe", "");
        liBaoItemShow.ShowContents(liBaoItemShopParent, row, withNames: true);
        buyCount.MyCurrentNum += count => totalPriceShow.Load(PriceTypeOf(data), count * data.GetVal("price", 0));
        // The smaller limit wins: 10 per purchase with 4 left allows 4. A missing field counts as
        // 1.
        buyCount.Load(Math.Min(data.GetVal("every_buy_times", 1), data.GetVal("left_count", 1)), 1, setCurrent: true);
    }

    void LoadRandomGoods()
    {
        var row = GamePara.libaoConfig[data.GetVal("libaoid", 0)];
        tipText.Text = "随机道具";
        infoText.Text = Language.Get(RandomText);
        // These fixed goods stay out of cells, so they can't be selected and don't shift the
        // positions that Redraw sends.
        foreach (var cell in AddCells(row.GetVal("guding_goods", "")))
        {
            cell.mustGet.Active = true;
            cell.TakeClicks(static () => Ui.ShowMessage(Language.Get(FixedText)));
        }
        cells = AddCells(data.GetVal("double_random", ""));
        foreach (var (index, cell) in cells.Index()) cell.TakeClicks(() => Select(index));
        Select(0);
        ShowRedraws(data.GetVal("redraws", 0));
        comfirmBtn.Clicked += () => Ask<Hashtable>("确认领取奖励么?", "GetDoubleRandomPrize", [data["libaoid"]], Complete);
    }

    IEnumerator LoadCandidates()
    {
        var (card, cards) = (data.GetVal("itemId", 0), data.GetVal("cardCount", 0));
        tipText.Text = "自选道具";
        infoText.Text = Language.Get(ChooseText);
        var request = ZServer.instance?.Invok("CheckChooseCardInfo", card);
        yield return request;
        // A missing server, an error code or an answer that isn't text leaves no cells, which is
        // what brings closeBtn back below.
        cells = AddCells(request is { code: 0, data: string candidates } ? candidates : "");

        // The cards stay with the player, and the shop offers the choice again.
        closeBtn.Active = cells.Count == 0;
        foreach (var cell in cells)
        {
            cell.changeNumPanel.Object.Active = true;
            // Each change of one cell alters what the others may still take, so all limits are
            // worked out again.
            cell.changeNumPanel.MyCurrentNum += _ => Share();
        }
        Share();
        comfirmBtn.Clicked += () =>
        {
            // Cells without cards are left out. Two of item 101 and one of 105 are sent as
            // "101,2|105,1".
            var choice = from cell in cells where cell.changeNumPanel.currentNum > 0 select $"{cell.itemId},{cell.changeNumPanel.currentNum}";
            if (Placed() < cards) Ui.ShowMessage(Language.Get(TooFewText));
            else Ask<Hashtable>("确认领取该奖励么?", "GetChooseCardPrize", [card, string.Join('|', choice)], Complete);
        };

        int Placed() => cells.Sum(static cell => cell.changeNumPanel.currentNum);

        // A cell's limit is the cards not yet placed plus its own. With 10 cards and counts of 3,
        // 2 and 0, 5 are free, so the limits are 8, 7 and 5, and the total can't pass 10.
        void Share() => cells.ForEach(cell => cell.changeNumPanel.Load(cards - Placed() + cell.changeNumPanel.currentNum, 0, setCurrent: false));
    }

    /// <summary>
    /// Takes items separated by "|" and appends a copy of the template for each. Empty text gives
    /// an empty list. Earlier cells stay in the parent, so a second call adds after the first.
    /// </summary>
    List<LiBaoItemShow> AddCells(string items)
    {
        List<LiBaoItemShow> added = [];
        foreach (var item in items.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            added.Add(liBaoItemShow.Object.Copy(liBaoItemShopParent).Get<LiBaoItemShow>()!);
            added[^1].Load(item);
        }
        liBaoItemShopParent.ShrinkToFit();
        return added;
    }

    void Select(int position)
    {
        selected = position;
        foreach (var (index, cell) in cells.Index()) cell.selectIma.Active = index == position;
    }

    void ShowRedraws(int left)
    {
        _myrangeNum = left;
        rangeText.Text = left > 0 ? $"剩余: {left}次" : $"剩余: <color=#B80000>{left}次</color>";
    }

    /// <summary>
    /// Sends the call only after the player confirms. An error code, an answer of another type or a
    /// panel that is gone by then means that done isn't called, and the panel stays as it was.
    /// </summary>
    void Ask<T>(string question, string call, object?[] arguments, Action<T> done) => Confirm(question, () => ZServer.instance?.Call(call, (code, answer) =>
    {
        if (code == 0 && answer is T value && this.IsLive()) done(value);
    }, arguments));
}
