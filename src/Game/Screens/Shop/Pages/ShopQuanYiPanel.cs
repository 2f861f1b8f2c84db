/*
 * Fills the two card views of a shop page from the player's rights record. Init matches a config
 * row, a state row and a tab name to each view by its cardId, and hides a view that has no config.
 * Open plays the entrance once the base class has opened the page.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The monthly and the lifetime card.</summary>
public sealed class ShopQuanYiPanel : ShopBase
{
    const int HintText = 1709, MonthCardType = 20;

    public ShopMonthCard monthCard = null!, lifeCard = null!;
    public Label monthCardText = null!;

    /// <summary>
    /// A held card keeps the page available while the till is closed.
    /// </summary>
    public override bool HasGoods => Till.IsOpen || Player.GetRightsAndInterestsData().GetValList<Hashtable>("gift_info")?.Exists(ShopMonthCard.IsHeld) == true;

    public override bool HasRedPoint => JRedPointTools.GetRedPointModule(RedPointModuleType.尊享权益商城红点);

    ShopMonthCard[] Cards => [monthCard, lifeCard];

    public override void Init()
    {
        var record = Player.GetRightsAndInterestsData();
        monthCardText.Text = Language.Get(HintText);
        foreach (var card in Cards)
        {
            // Config types run on from MonthCardType: cardId 1 looks for type 20, cardId 2 for
            // type 21.
            var config = record.GetValList<Hashtable>("card_conf_list")?.GetData(MonthCardType + card.cardId - 1, "type");
            var state = record.GetValList<Hashtable>("gift_info")?.GetData(card.cardId, "card_id");
            card.Object.Active = config is not null;
            if (config is not null) card.Load(config, state, TabsOf("monthly_card").Find(entry => entry.Number == card.cardId).Name);
        }
    }

    public override void Open()
    {
        base.Open();
        Cards.FlipIn(step: .2f);
    }
}
