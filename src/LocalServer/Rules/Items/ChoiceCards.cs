namespace Keepfall.LocalServer;

/// <summary>Cards that become one of several items, of the player's choice. Until then they stay in the inventory.</summary>
static class ChoiceCards
{
    /// <summary>What a card can become.</summary>
    public static Prizes Of(int card) => Tables.Get("choose_card_conf").Find("itemid", card)?.Prizes("items") ?? throw new RefusedException("没有这张自选卡");

    /// <summary>Replaces the choice cards of a prize by what was chosen.</summary>
    /// <param name="choice">Counted from 1; 0 leaves the cards as they are.</param>
    public static Prizes Choose(Prizes prizes, int choice) =>
        choice == 0 ? prizes : [.. prizes.Select(prize => IsCard(prize.Item) ? Chosen(prize, choice) : prize)];

    static bool IsCard(int item) => Prize.GetTypeById(item) == PrizeType.choose_card;

    static (int Item, int Count) Chosen((int Item, int Count) card, int choice)
    {
        var items = Of(card.Item);
        Refuse.Unless(choice >= 1 && choice <= items.Count, "选择不对");
        return (items[choice - 1].Item, items[choice - 1].Count * card.Count);
    }
}
