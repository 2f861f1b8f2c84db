/*
 * Fills the slots of the daily deals and, through ShopBoxPanel.ShowChests, the chests below them.
 * The number of slots comes from the grade limits, not from the deals.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The daily deals, and the chests for sale on the counter below.</summary>
public sealed class ShopDayPanel : ShopBase
{
    const int OpensAtText = 905;

    public ShopDayItem shopDailyItem = null!;
    public ShopBoxItem chestItem = null!;
    public SceneObject ItemParent = null!, chestParent = null!;

    List<ShopDayItem> _ShopDailyItems = [];

    public override bool HasRedPoint => JRedPointTools.GetRedPointModule(RedPointModuleType.每日特惠商城红点);

    public override void Init()
    {
        _ShopDailyItems = ItemParent.Fill(shopDailyItem, GamePara.shopLimitByRank.Count);
        // A slot beyond the deals the player has is shown as locked. Slots count from 0 but the
        // limits are read from 1, so slot 2 takes its grade from shopLimitByRank[3].
        foreach (var (slot, item) in _ShopDailyItems.Index())
            if (Player.shopDaliyDiscounts?.ElementAtOrDefault(slot) is { } goods) item.Load(goods);
            else item.SetUnlockTip(Language.Get(OpensAtText, GamePara.shopLimitByRank[slot + 1]));
        ShopBoxPanel.ShowChests(chestParent, chestItem);
    }

    public override void Open()
    {
        base.Open();
        _ShopDailyItems.FlipIn();
    }
}
