/*
 * Sells the growth fund and lists its steps. Init fills the texts, the button and the steps from
 * Player's fund data, and Open then scrolls to the step that matters most to the player. The steps
 * handle their own claims; the panel only handles the purchase.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>The growth fund: bought once, it pays gems at certain grades.</summary>
public sealed class ShopJiJinPanel : ShopBase
{
    public ShopJiJinItem shopJiJinItem = null!;
    public SceneObject shopJiJinParent = null!;
    public Label tip1 = null!, tip2 = null!;
    public PriceBtn btn = null!;

    List<ShopJiJinItem> _shopJiJinItems = [];

    /// <summary>
    /// Owners keep the page when the till is closed, since they may still have gems to claim.
    /// </summary>
    public override bool HasGoods => Till.IsOpen || Player.isBuyFund;

    public override bool HasRedPoint => JRedPointTools.GetRedPointModule(RedPointModuleType.成长基金商城红点);

    static Hashtable liBaoCfg => Player.GetShopFund().GetVal<Hashtable>("growup_gift_conf") ?? [];

    public override void Init()
    {
        var steps = Player.shopFundDatas;
        var atOnce = Prize.StrToPrizeList(liBaoCfg.GetVal("items", "")).Sum(static prize => prize.count);
        tip1.Text = liBaoCfg.GetVal("introduce_line1", "");
        // The text takes two numbers: what the pack pays at once, and the sum of the gems of all
        // steps.
        tip2.Text = liBaoCfg.GetVal("introduce_line2", "").QelFormat(atOnce, steps.Sum(static step => step.GetVal("gemCount", 0)));
        if (Player.isBuyFund) btn.ShowText("已购买");
        else btn.Load(liBaoCfg);
        btn.Beat(!Player.isBuyFund);
        _shopJiJinItems = shopJiJinParent.Fill(shopJiJinItem, steps.Count);
        foreach (var (item, step) in _shopJiJinItems.Zip(steps)) item.Load(step);
    }

    public override void Open()
    {
        base.Open();
        _shopJiJinItems.FlipIn();
        MoveContent();
    }

    public void ClickBtn()
    {
        if (Player.isBuyFund) Ui.ShowMessage("您已经购买了成长基金");
        else Confirm("是否购买成长基金?", () => ShopWidget.BuyGift(liBaoCfg, btn.Object.Rect));
    }

    /// <summary>Scrolls to the first step that can be claimed, or else to the first that isn't reached.</summary>
    void MoveContent()
    {
        // The smallest rank wins, and the first step among equals: with statuses 2, 2, 1, 0 it is
        // the third.
        var focus = Player.shopFundDatas.MinBy(static step => step.GetVal("status", 0) switch { 1 => 0, 0 => 1, _ => 2 }).GetVal("index", 0);
        var content = shopJiJinParent.Rect;
        // The steps were just filled in, so the size is brought up to date before it is read.
        content.FlushSize();
        var hidden = Math.Max(0, content.Size.X - shopJiJinParent.Parent!.Rect.Size.X);
        // Moves left by the step's share of the width, but not past the end. With 10 steps,
        // content 2000 wide and a view of 800, index 3 gives -600, while index 8 would give -1600
        // and stops at -1200.
        Prop.AnchoredX.Set(content, -Math.Min(hidden, focus * content.Size.X / Math.Max(1, _shopJiJinItems.Count)));
    }
}
