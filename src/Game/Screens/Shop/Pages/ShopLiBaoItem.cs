/*
 * Shows one gift pack on the shelf. Load draws it from its table, and EndOf works out when it
 * ends, which ShopLiBaoPanel also uses to leave out packs that are over. The item doesn't know
 * whether it is selected: a click calls SelectItem, and the panel answers with SetSelect.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A gift pack on the shelf, with its price, limit and mark.</summary>
public sealed class ShopLiBaoItem : Component
{
    const int HotSale = 1, LimitedTime = 2, Discounted = 3, RotatingPack = 12;

    public Image bg = null!;
    public PriceBtn priceBtn = null!;
    public Label itemName = null!, limitTime = null!, limitBuyText = null!;
    public SceneObject selectBg = null!, hotSale = null!;

    [RunTime] public Action? SelectItem;

    /// <summary>Null for a pack that shows no end.</summary>
    public static DateTime? EndOf(Hashtable pack)
    {
        // An end is shown only with the limited-time mark and both flags set; otherwise the pack
        // counts as having none.
        if (pack.GetVal("right_conner_mark_type", 0) != LimitedTime || pack.GetVal("showcountdown", 0) == 0 || pack.GetVal("is_endtime", 0) == 0) return null;
        if (!pack.ContainsKey("uptime")) return pack.ContainsKey("endtime") ? pack.GetVal<DateTime>("endtime") : null;
        var uptime = pack.GetVal("uptime", 0L);
        // In a rotating pack uptime is a point in time, in others the seconds still left: 3600
        // means an hour from the server's present time.
        return pack.GetVal("type", 0) == RotatingPack ? GamePara.TimeStampToTime(uptime) : GamePara.GetServerTime().AddSeconds(uptime);
    }

    public void Load(Hashtable pack)
    {
        var mark = pack.GetVal("right_conner_mark_type", 0);
        var tenths = mark == Discounted ? pack.GetVal("commodity_discount_str", 0) : 0;
        // Null when the pack has no end, which hides the badge below.
        var left = EndOf(pack) - GamePara.GetServerTime();
        itemName.Text = pack.GetVal("name", "");
        // The second argument is the price before the discount: 80 at 8 tenths gives 80 * 10 / 8 =
        // 100. Without a discount it is 0, which also avoids dividing by zero.
        priceBtn.Load(pack, tenths > 0 ? pack.GetVal("price", 0) * 10 / tenths : 0);
        if (tenths > 0) priceBtn.zhekouCount?.Text = tenths + "折";
        hotSale.Active = mark == HotSale;
        ShowBadge(limitBuyText, pack.GetVal("right_conner_mark_str", "").Length == 0 ? pack.GetVal("left_count", 0) + "次" : null);
        // Days are cut to whole ones, so 1 day and 23 hours reads 剩1天.
        ShowBadge(limitTime, left is { } time ? $"剩{time.Days}天" : null);
        bg.ShowPicture(pack.GetVal("picture", ""), "gift-recruit");

        // A skin for sale is its own picture.
        if (Prize.StrToPrizeList(pack.GetVal("items", "")) is [{ type: PrizeType.skin } skin]) bg.Sprite = ZResTool.GetToolIcon(skin.itemId);
    }

    public void SetSelect(bool selected)
    {
        selectBg.Active = selected;
        // Ends a zoom still under way, so that quick changes of selection don't pull the picture
        // to two sizes.
        bg.Transform.StopTweens();
        bg.Transform.Tween(Prop.Zoom, selected ? .96f : .82f, .2f);
    }

    public void OnClick() => SelectItem?.Invoke();

    static void ShowBadge(Label label, string? text)
    {
        // The label's parent is switched, so that the badge's background goes with it.
        label.Object.Parent!.Active = text is not null;
        label.Text = text ?? "";
    }
}
