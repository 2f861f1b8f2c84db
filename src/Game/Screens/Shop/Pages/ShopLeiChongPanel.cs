/*
 * Shows the pack that the player's total spending unlocks next. Init reads the current step, keeps
 * its status and its pack's configuration, and sets the texts, the bar and the button from them.
 * ClickBut then acts on the kept status, so it follows what was last drawn. There are three cases:
 * not reached yet, reached and for sale, and all bought.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The next gift for all the money spent so far.</summary>
public sealed class ShopLeiChongPanel : ShopBase
{
    const int Reached = 1, Taken = 2, MostItems = 6;

    public Label title = null!, giftName = null!, chaoZhi = null!, progressText = null!;
    public Image titleBg = null!;
    public AwardTemp shopFanLiItem = null!;
    public SceneObject shopFanLiParent = null!, wenHaoBtn = null!;
    public Slider progress = null!;
    public PriceBtn btn = null!;
    public CanvasGroup canvasGroup = null!;

    Hashtable _shopConfig = [];
    int _status;

    public override bool HasGoods => Till.IsOpen;

    public override bool HasRedPoint => JRedPointTools.GetRedPointModule(RedPointModuleType.累充礼包商城红点);

    public override void Init()
    {
        var step = Player.GetCurrentAccumulatedTopupData();
        var (id, need, spent) = (step.GetVal("shopId", 0), step.GetVal("needRmb", 0), Player.accumulatedTopup);
        _status = step.GetVal("status", 0);
        // An id without a configuration stops here with the id in the message, before anything is
        // drawn.
        _shopConfig = GamePara.libaoConfig.GetValueOrDefault(id) ?? throw new KeyNotFoundException("错误的shopId:" + id);
        titleBg.ShowPicture(_shopConfig.GetVal("bar_img", ""), "gift-horn");
        giftName.Text = _shopConfig.GetVal("name", "");
        chaoZhi.Text = _shopConfig.GetVal("introduce_line1", "");
        var items = Prize.StrToPrizeList(_shopConfig.GetVal("items", ""));
        // Items after the sixth aren't shown; Zip ends with the tiles.
        foreach (var (tile, item) in shopFanLiParent.Fill(shopFanLiItem, Math.Min(items.Count, MostItems)).Zip(items)) tile.Load(item);
        // The cast avoids whole-number division, which would keep the bar at 0 until the goal is
        // met. Spending above the goal shows as a full bar.
        progress.Value = Math.Min(1, (float)spent / need);
        // Amounts are kept in hundredths of what is shown: 4500 spent of 10000 reads 45/100, and
        // the title asks for 55 more.
        progressText.Text = $"{Math.Min(spent, need) / 100}/{need / 100}";
        btn.Beat(_status != Taken);
        title.Text = _status switch
        {
            Taken => "已购买所有礼包",
            Reached => "可购买当前礼包",
            _ => $"再充值￥<color=#c0432f><size=32>{(need - spent) / 100}</size></color>可购买礼包",
        };
        // The price appears only when the pack can be bought; before that the button leads to the
        // page where coupons are sold.
        if (_status == Reached) btn.Load(_shopConfig);
        else btn.ShowText(_status == Taken ? "已购买" : "去充值");
    }

    public override void Open()
    {
        base.Open();
        canvasGroup.FadeIn(.5f);
    }

    /// <summary>
    /// The button serves all three states: it only tells that nothing is left, opens the pack's
    /// dialog, or goes to the coupon tab.
    /// </summary>
    public void ClickBut()
    {
        if (_status == Taken) Ui.ShowMessage("已购买所有礼包");
        else if (_status == Reached) ShopWidget.ShowLiBaoDialog(_shopConfig);
        else Ui.SkipWidget(SystemType.购买资源, $"{(int)ResourceType.Coupon}");
    }

    public void ClickWenHao() => Ui.ToolDialog(_shopConfig.GetVal("name", ""), _shopConfig.GetVal("describe", ""), wenHaoBtn.Rect.GetCenterPos());
}
