/*
 * Tells which cards, fund steps and top-up gifts the player has, and passes claims on to
 * Privileges. What is on offer comes from Packs, what is held from Privileges, and the money spent
 * from Purchases.
 */
namespace Keepfall.LocalServer;

/// <summary>The cards, the growth fund and the gifts for money spent.</summary>
static class PrivilegeCalls
{
    [Call]
    static object GetGiftCardInfo(Player player)
    {
        var held = player.Get<Privileges>();
        // All cards are listed, but "gift_info" has just those still held, with status 2 once
        // claimed and 1 before. The end is midnight at the start of the stored date, by the offset
        // of the player's clock.
        return new
        {
            card_conf_list = Packs.Of(PackType.MonthCard).Concat(Packs.Of(PackType.LifeCard)).Select(pack => pack.Cells),
            gift_info =
                from card in held.Ends
                where held.Holds(card.Key)
                let end = new DateTimeOffset(card.Value, TimeOnly.MinValue, player.Now.Offset)
                select new { card_id = card.Key, status = held.IsClaimed(card.Key) ? 2 : 1, end_time = end.ToUnixTimeSeconds() },
        };
    }

    [Call]
    static Hashtable GetGiftCardPrize(Player player, int card) => player.Get<Privileges>().ClaimCard(card).ToTable();

    [Call]
    static Hashtable GetGrowUpGiftInfo(Player player)
    {
        var held = player.Get<Privileges>();
        Hashtable answer = new() { ["growup_gift_conf"] = Packs.Of(PackType.Fund).Single().Cells };
        // Without the fund the answer has no "gift_info" at all.
        if (held.HasFund()) answer["gift_info"] = new Hashtable { ["dunawei_prizes"] = string.Join('|', held.FundSteps) };
        return answer;
    }

    [Call]
    static Hashtable GetGrowUpGiftPrize(Player player, int grade) => player.Get<Privileges>().ClaimFund(grade).ToTable();

    [Call]
    static object GetAddPayGiftInfo(Player player)
    {
        var purchases = player.Get<Purchases>();
        // Keeps the order of the top-up packs, not that of the purchases.
        var bought = Packs.Of(PackType.TopUp).Select(pack => pack.Id).Where(purchases.Ever.ContainsKey);
        return new { rmb = purchases.MoneySpent, buyed_gifts = string.Join('|', bought) };
    }
}
