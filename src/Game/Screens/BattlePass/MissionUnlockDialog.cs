/*
 * Presents the pack of the advanced pass, with its picture, price and a few of its prizes. Open
 * checks that the pack and its picture exist, and otherwise closes without fading in. The buy
 * button asks for confirmation, then _ClickBuy2 takes the payment route that fits the price type.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Offers the advanced battle pass with a picture and what its levels bring.</summary>
public sealed class MissionUnlockDialog : OnceDialog, IRenewed
{
    const int Pack = 260001, MostPrizes = 4;

    public Image bg = null!;
    public PriceBtn btn_buy = null!;
    public AwardTemp prize = null!;
    public SceneObject prizeParent = null!;

    static Hashtable Goods => GamePara.libaoConfig[Pack];

    public void Open()
    {
        // Goods looks the pack up without a check, so this test has to come before its first use.
        if (!GamePara.libaoConfig.ContainsKey(Pack))
        {
            Log.Error("没有数据");
            Close();
            return;
        }
        var picture = Goods.GetVal("picture", "");
        if (picture.Length == 0)
        {
            Ui.ShowMessage($"升阶礼包[{Goods.GetVal("name", "")}]图片为空", canPlaySound: true);
            Close();
            return;
        }
        bg.ShowPicture(picture, "pass-offer");
        btn_buy.Load(Goods);
        Renew();
        // StopGlitter is called right here; what it returns is what runs at closing.
        OnClose += CastleChallengeTopUI.StopGlitter();
        FadeIn();
    }

    public void Renew()
    {
        // Counts of one item are added up over all levels, so 5 and 10 of it become a single tile
        // of 15. MostPrizes caps the tiles at four.
        foreach (var (tile, item) in prizeParent.Fill(prize, BestPrizes())) tile.Load(item, showCount: true);
    }

    protected override void OnWake()
    {
        base.OnWake();
        btn_buy.Get<Button>()!.AddListener(static () => Shopping.Confirm("是否购买城主令?", _ClickBuy2));
    }

    /// <summary>The screen behind closes the offer once the pass has arrived.</summary>
    static void _ClickBuy2()
    {
        // Real money goes through the payment panel, with no callback here. Other prices are
        // checked first, and the screens are refreshed when the purchase is answered.
        if (Shopping.PriceTypeOf(Goods) == PriceType.人民币) Ui.OpenRePayPanel(Pack);
        else if (Shopping.CanPay(Goods)) Player.BuyGift(Pack, 1, 0, static _ =>
        {
            MissionWidget.instance?.FlushWarData();
            HeroWidget.instance?.UnlockSkinCallback();
        });
    }

    /// <summary>The season's advanced prizes by item, a skin and then the rarest first.</summary>
    static List<Prize> BestPrizes() =>
    [
        .. GamePara.WarAwards(-1)
            .SelectMany(static level => Prize.StrToPrizeList(level.GetVal("prizedown", "")))
            .GroupBy(static prize => prize.itemId, static (item, prizes) => new Prize(item, prizes.Sum(static prize => prize.count)))
            .OrderByDescending(static prize => prize.type == PrizeType.skin)
            .ThenByDescending(static prize => GamePara.GetToolQuality(prize.itemId))
            .Take(MostPrizes),
    ];
}
