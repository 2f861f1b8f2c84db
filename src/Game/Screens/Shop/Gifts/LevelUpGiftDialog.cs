using System.Collections;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>A pack that is offered once, for reaching a grade.</summary>
public sealed class LevelUpGiftDialog : OnceDialog
{
    public GiftView gift = null!;

    /// <summary>Shows the packs that the login has brought, or else asks for new ones.</summary>
    public static void OfferPending()
    {
        if (GuideShows) return;
        if (Player.levelGiftData is [_, ..]) Offer();
        else Player.FlushLevelGift(Offer);

        static void Offer()
        {
            var pending = Player.levelGiftData!;
            foreach (var offer in pending)
            {
                var id = offer.GetVal("libaoid", 0);
                if (GamePara.libaoConfig.TryGetValue(id, out var pack)) Ui.Open<LevelUpGiftDialog>()?.Launch(pack, offer.GetVal("end_time", 0L));
                else Log.Error("不存在的升级礼包id,配置表名:shop_libao,礼包id:" + id);
            }
            pending.Clear();
        }
    }

    public void Launch(Hashtable pack, long endTime)
    {
        gift.Load(pack, endTime);
        gift.priceBtn.Get<Button>()!.Clicked += () => gift.Offer(pack, () => Player.BuyLevelGift(pack.GetVal("id", 0), gift.backGround.Object.Rect, Bought));
        FadeIn();
    }

    void Bought()
    {
        FlushWallet();
        this.Live()?.Close();
    }
}
