/*
 * Shows a privilege card and handles both its purchase and its daily claim with one button. Load
 * keeps the card's configuration and the player's state, and the status in that state decides the
 * texts, the button and what a click does: 0 buys, 1 claims, and otherwise the player is told that
 * today's gems are taken.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>A privilege card: bought once, claimed once a day.</summary>
public sealed class ShopMonthCard : Component
{
    /// <summary>
    /// Monthly is compared with cardId, the other two with the status; that two of them are 1 has
    /// no meaning.
    /// </summary>
    const int Monthly = 1, Claimable = 1, Taken = 2;

    /// <summary>1 monthly, 2 for life.</summary>
    public int cardId;
    public Label cardName = null!, buyPrizeCount = null!, dayPrizeCount = null!, residueDayCount = null!, discountCount = null!;
    public SceneObject owned = null!, discountGroup = null!;
    public PriceBtn btn = null!;

    Hashtable _shopConfigData = [];
    Hashtable? _data;

    int _status => _data.GetVal("status", 0);

    public static bool IsHeld(Hashtable info) => info.GetVal("status", 0) != 0;

    /// <param name="info">The player's state of the card; null without it.</param>
    /// <param name="prize">Gems a day.</param>
    public void Load(Hashtable config, Hashtable? info, string prize)
    {
        _shopConfigData = config;
        _data = info;
        var discount = config.GetVal("mark_word", 0);
        discountGroup.Active = discount != 0;
        discountCount.Text = discount + "折";
        cardName.Text = config.GetVal("name", "");
        dayPrizeCount.Text = prize;
        // The count is the last part of the list, so "1,2,300" shows 300.
        buyPrizeCount.Text = config.GetVal("items", "").Split(',')[^1];
        owned.Active = _status != 0;
        // Used only for a monthly card that is held. Whole days are shown, so 23 hours left reads
        // 0天.
        var left = GamePara.TimeStampToTime(info.GetVal("end_time", 0L)) - GamePara.GetServerTime();
        residueDayCount.Text = cardId != Monthly ? "永不过期" : _status == 0 ? "30天" : $"{left.Days}天";
        btn.Beat(_status == Claimable);
        btn.Object.GetOrAdd<CanvasGroup>().Alpha = _status == Taken ? .6f : 1;
        // The price shows only while the card isn't held.
        if (_status == 0) btn.Load(config);
        else btn.ShowText(_status == Claimable ? "领取" : "已领取");
    }

    public void ClickBtn()
    {
        if (_status == 0) Confirm("是否购买" + cardName.Text, () => ShopWidget.BuyGift(_shopConfigData, btn.Object.Rect));
        else if (_status == Claimable) Player.GetRightsAndInterestsPrize(cardId, Claimed, btn.Object.Rect);
        else Ui.ShowMessage("您已领取当日奖励");

        void Claimed()
        {
            // Not null here, since the claimable status was read from it. Marking it at once makes
            // the button show the card as claimed without asking the server again.
            _data!["status"] = Taken;
            // The daily amount isn't kept in a field, so it is handed back from its label.
            this.Live()?.Load(_shopConfigData, _data, dayPrizeCount.Text);
        }
    }

    public void ClickCardBtn() => Ui.ToolDialog(cardName.Text, _shopConfigData.GetVal("describe", ""), cardName.Object.Rect.GetCenterPos());
}
