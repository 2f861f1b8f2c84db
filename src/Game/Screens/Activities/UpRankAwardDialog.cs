/*
 * Shows a gift pack with its picture, tier, price and items, and sells it. Load must be called
 * first, as it supplies the row that a purchase reads. The close buttons, a purchase and a row
 * that can't be shown all end in Close, which starts Leave: it fades the dialog out, may shake the
 * shop's entry, destroys the dialog and raises OnClose.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Offers the gift pack of a tier that the player has reached.</summary>
public sealed class UpRankAwardDialog : Component
{
    const float FadeInTime = .3f, FadeOutTime = .2f, ShakeTime = .5f, ShakeStrength = .3f;

    public CanvasGroup bgCanvasGroup = null!;
    public Image bg = null!, rankIcon = null!;
    public Label itemName = null!, rankName = null!, terms = null!;
    public Button closeBT = null!, closeBT2 = null!, buyBT = null!;
    public PriceBtn btn = null!;
    public AwardTemp prize = null!;
    public SceneObject prizeParentRect = null!;

    Hashtable data = null!;
    bool isClosing;

    /// <summary>Raised once, when the dialog is gone.</summary>
    public event Action? OnClose;

    /// <param name="data">A row of "shop_libao".</param>
    public void Load(Hashtable? data, Action? closeAction = null)
    {
        // Set before the checks below, so that the caller's action also runs when there is nothing
        // to show. It replaces earlier listeners rather than joining them.
        OnClose = closeAction;
        var picture = data.GetVal("picture_small", "");
        if (data is null || picture.Length == 0)
        {
            Ui.ShowMessage(data is null ? "升阶礼包数据为空" : $"升阶礼包[{data.GetVal("name", "")}]图片为空", canPlaySound: true);
            Close();
            return;
        }
        this.data = data;
        ZSoundTool.PlaySound("Panel_Open");
        bgCanvasGroup.Alpha = 0;
        bgCanvasGroup.Tween(Prop.GroupAlpha, 1, FadeInTime);
        bg.ShowPicture(picture, "qingtong1");
        // The same points choose both the icon and the name of the tier.
        var points = data.GetVal("trigger", 0);
        rankIcon.Sprite = ZResTool.GetRankIcon(points);
        rankName.Text = "恭喜晋升" + MWCupAward.RankName(points);
        itemName.Text = data.GetVal("name", "");
        terms.Text = $"只卖一次，{data.GetVal("hours", 0)}小时内有效";
        btn.Load(data, data.GetVal("mark_word", 0));
        foreach (var (tile, item) in prizeParentRect.Fill(prize, Prize.StrToPrizeList(data.GetVal("items", "")))) tile.Load(item, showCount: true);
    }

    public void Close()
    {
        // Several ways lead here, and the fade takes time. The flag keeps a second call from
        // starting another Leave, which would raise OnClose again.
        if (isClosing) return;
        isClosing = true;
        ZSoundTool.PlaySound("Panel_Close");
        StartRoutine(Leave());
    }

    protected override void OnWake()
    {
        closeBT.Clicked += Close;
        closeBT2.Clicked += Close;
        buyBT.AddListener(() => Shopping.Confirm("是否购买" + itemName.Text, _Buy));
    }

    void _Buy()
    {
        // When the player can't pay, the dialog stays open for another try.
        if (!Shopping.CanPay(data)) return;
        // Only a notice: the purchase below runs for each type of price.
        if (Shopping.PriceTypeOf(data) == PriceType.人民币) Ui.ShowMessage("正在购买RMB类型商品");
        ShopWidget.BuyGift(data);
        Close();
    }

    /// <summary>At home, the shop's entry shows where the pack can still be found. Until then the faded dialog holds back clicks.</summary>
    IEnumerator Leave()
    {
        yield return bgCanvasGroup.Tween(Prop.GroupAlpha, 0, FadeOutTime);
        // Without an active home screen or a shop entry on it, the shake and its wait are skipped,
        // and the dialog goes after .2 instead of .7 seconds.
        if (MainWidget.instance is { Object.ActiveInScene: true } home && home.EntryOf(SystemType.商城) is { } shop)
        {
            ZSoundTool.PlaySound("Item_Get");
            shop.Shake(Prop.Zoom, ShakeStrength, ShakeTime);
            yield return new WaitSeconds(ShakeTime);
        }
        Object.Destroy();
        OnClose?.Invoke();
    }
}
