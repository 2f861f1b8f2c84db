/*
 * Sells the surprise gift and shows its two rows of prizes. The panel holds no copy of the offer:
 * each step reads it from Player through Gift. Open hides the panel and asks the server, whose
 * answer runs Load and so Refresh. Buy checks and confirms, then CallServer either opens the
 * payment panel or orders directly, and on success marks the gift as bought and redraws.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>The surprise gift, sold once a day: what it surely holds above, what it may hold below.</summary>
public sealed class SurprisePanel : ActivityPanelBase
{
    /// <summary>
    /// The currency_type that goes through the payment panel, and the highest one Refresh accepts
    /// without logging an error.
    /// </summary>
    const int Money = 2;

    public Image boxIcon = null!;
    public PriceBtn buyBT = null!;
    public SurpriseAwardItem awardItem = null!;
    public SceneObject upItemParent = null!, downItemParent = null!;

    /// <summary>
    /// Missing data becomes an empty table, which Refresh recognises by its count of 0.
    /// </summary>
    static Hashtable Gift => Player.GetSurpriseGiftData() ?? [];

    /// <summary>Always asks the server, since a new day may have begun.</summary>
    public override void Open()
    {
        // Hidden until the answer is in, so that the state of an earlier day isn't shown
        // meanwhile.
        Close();
        Player.FlushSurpriseGift(() => this.Live()?.Load(), mask: true);
    }

    public void Load()
    {
        Object.Active = true;
        Refresh();
    }

    public override void Refresh()
    {
        if (Gift.Count == 0)
        {
            Log.Error("惊喜礼包数据异常");
            return;
        }
        var (currency, bought) = (Gift.GetVal("currency_type", 0), Gift.GetVal("isbuyed", false));
        // This only logs; the rest of the panel is still drawn.
        if (currency is < 0 or > Money) Log.Error("支付类型不存在 " + currency);
        boxIcon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.box, "box_" + Gift.GetVal("boxnum", 0), canNull: true);
        buyBT.Get<Button>()!.Interactable = !bought;
        if (bought) buyBT.ShowText("今日已购买");
        else buyBT.Load(Gift);
        ShowRow(upItemParent, "slot1");
        ShowRow(downItemParent, "slot2");
    }

    public void BoxInfo() => Ui.OpenToolDialog(Gift.GetVal("boxid", 0), boxIcon.Object.Rect.GetCenterPos());

    public void Buy()
    {
        if (CanPay(Gift)) Confirm("是否购买惊喜礼包？", CallServer);
    }

    public void CallServer()
    {
        // Held in a local so that the callback marks the very table whose id was ordered, even if
        // Gift returns another by then.
        var gift = Gift;
        if (gift.GetVal("currency_type", 0) == Money) Ui.OpenRePayPanel(gift.GetVal("id", 0));
        else Player.GetSurpriseGift(gift.GetVal("id", 0)).OnComplate += (code, _) =>
        {
            if (code != 0) return;
            // The mark and the wallet are updated even when the panel is gone; only the redraw
            // needs it alive.
            gift["isbuyed"] = true;
            FlushWallet();
            this.Live()?.Refresh();
        };
    }

    /// <summary>Each entry is three numbers, of which the last two are the item and its count.</summary>
    void ShowRow(SceneObject parent, string slot)
    {
        foreach (var (tile, entry) in parent.Fill(awardItem, [.. ZMethodTool.SplitEntries(Gift.GetVal(slot, ""))])) tile.Load(entry[1], entry[2]);
    }
}
