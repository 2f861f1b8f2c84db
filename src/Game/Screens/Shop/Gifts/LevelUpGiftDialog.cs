/*
 * Offers level packs, each in its own dialog. OfferPending goes through the player's offers, waits
 * for a free moment before each, and hands the configured pack to Launch, which fills the GiftView
 * and connects buying and expiry. Ids stored under Offered keep a pack from being offered again.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>A pack for reaching a grade. It is offered once.</summary>
public sealed class LevelUpGiftDialog : OnceDialog
{
    const string Offered = "offered level packs";

    public GiftView gift = null!;

    /// <summary>Offers the new packs, one after the other.</summary>
    public static IEnumerator OfferPending()
    {
        if (Player.levelGiftData is null) yield return Player.FlushLevelGift();
        // The loop runs over a copy, so the player's list may change during the waits.
        foreach (var offer in Player.levelGiftData?.ToArray() ?? [])
        {
            var id = offer.GetVal("libaoid", 0);
            if (JRedPointTools.GetList<int>(Offered).Contains(id)) continue;
            yield return new FreeMoment(ByItself.LevelPack);
            // Stored before the lookup, so an id without a configured pack is not tried again
            // either.
            JRedPointTools.AddList(Offered, id);
            if (GamePara.libaoConfig.TryGetValue(id, out var pack)) Ui.Open<LevelUpGiftDialog>()?.Launch(pack, offer.GetVal("end_time", 0L));
            else Log.Error("不存在的升级礼包id,配置表名:shop_libao,礼包id:" + id);
        }
    }

    public void Launch(Hashtable pack, long endTime)
    {
        var picture = pack.GetVal("picture", "");
        if (picture.Length == 0) Log.Error("礼包图URL为空,数据库表名: shop_libao,礼包id:" + pack.GetVal("id", 0));
        gift.Load(pack, endTime, picture);
        gift.priceBtn.Get<Button>()!.Clicked += () => gift.Offer(pack, () => Player.BuyLevelGift(pack.GetVal("id", 0), gift.backGround.Object.Rect, Bought));
        gift.Ended += Close;
        OnClose += CastleChallengeTopUI.StopGlitter();
        FadeIn();
    }

    void Bought()
    {
        FlushWallet();
        // The wallet is refreshed even if the dialog closed before the purchase went through.
        this.Live()?.Close();
    }
}
