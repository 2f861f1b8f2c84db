/*
 * Lists packs by type, sells them and settles the choices that some leave open. The player's Packs
 * holds what is left, the end times and the unclaimed goods. Rank-up, triggered and level packs
 * are offered when their list is asked for, so Offer has to run before the rows are picked. After
 * BuyGift, unclaimed goods can be changed with CheckDoubleRandomInfo and are fetched with
 * GetDoubleRandomPrize. Choice cards don't pass through Packs but are paid and granted in the
 * inventory.
 */
namespace Keepfall.LocalServer;

/// <summary>Gift packs, and the choices that follow some of them.</summary>
static class PackCalls
{
    [Call]
    static object GetShopGift(Player player)
    {
        var packs = player.Get<Packs>();
        packs.Offer(PackType.RankUp, player.Get<Standing>().BestPoints);
        var shelf = from pack in Packs.Of(PackType.Shelf) where pack.IsListed(player) select pack.With("left_count", packs.Left(pack));
        // The end time is read for packs with something left, so each of those needs its entry in
        // Ends.
        var rankUp =
            from pack in Packs.Of(PackType.RankUp)
            where packs.Left(pack) > 0 select new Hashtable(pack.With("left_count", 1)) { ["uptime"] = packs.Ends[pack.Id] };
        return shelf.Concat(rankUp);
    }

    /// <summary>The packs that take turns on the shelf. This server has none: what changes by the day are the deals.</summary>
    [Call]
    static object[] GetUserLunXunLibao() => [];

    /// <summary>A pack whose random goods can be drawn again answers with them instead of prizes.</summary>
    [Call]
    static Hashtable BuyGift(Player player, int id, int amount, int choice)
    {
        var packs = player.Get<Packs>();
        var prizes = packs.Buy(id, amount);
        // Read after Buy, which can leave goods unclaimed. If nothing waits, or the goods of
        // another pack do, the ids differ and the prizes go out.
        return packs.Unclaimed?.Pack == id ? Unclaimed(player)! : prizes.ToTable();
    }

    /// <summary>
    /// One method answers three calls, and each buys a single pack.
    /// </summary>
    [Call("BuyChufaLibaoPrize", "BuyLevelGift", "BuySurpriseGift")]
    static Hashtable BuyOffer(Player player, int id) => player.Get<Packs>().Buy(id, 1).ToTable();

    [Call]
    static object GetAllChufaLibaoInfo(Player player)
    {
        var packs = player.Get<Packs>();
        packs.Offer(PackType.Triggered, player.Get<Standing>().BestPoints);
        return from pack in Packs.Of(PackType.Triggered) where packs.Left(pack) > 0 select pack.With("chufa_endtime", packs.Ends[pack.Id]);
    }

    [Call]
    static object GetUserLevelLibao(Player player)
    {
        var packs = player.Get<Packs>();
        packs.Offer(PackType.Level, player.Get<Heroes>().Grade);
        return from pack in Packs.Of(PackType.Level) where packs.Left(pack) > 0 select new { libaoid = pack.Id, end_time = packs.Ends[pack.Id] };
    }

    [Call]
    static string CheckDoubleRandomInfo(Player player, int id, int position) => player.Get<Packs>().Redraw(id, position);

    [Call]
    static Hashtable GetDoubleRandomPrize(Player player, int id) => player.Get<Packs>().Claim(id).ToTable();

    [Call]
    static string CheckChooseCardInfo(int card) => ChoiceCards.Of(card).ToString();

    /// <param name="choice">Items, each with the number of cards that go to it.</param>
    [Call]
    static Hashtable GetChooseCardPrize(Player player, int card, string choice)
    {
        // Gathers the prizes of all entries and grants them once after the loop, so a refused
        // entry leaves nothing granted.
        Prizes chosen = [];
        foreach (var entry in choice.Split('|'))
        {
            // An entry must hold exactly two numbers, the item and the cards spent on it.
            if (IdList.Parse(entry) is not [var item, var cards]) throw new RefusedException("选择不对");
            var each = ChoiceCards.Of(card).CountOf(item);
            // The number of cards is both the price and the factor of the prize, so it must be
            // above 0. If a card gives 5 of an item, 3 cards are paid and 15 items added.
            Refuse.Unless(each > 0 && cards > 0, "选择不对");
            player.Inventory.Pay(card, cards);
            chosen.Add(item, each * cards);
        }
        return player.Inventory.Grant(chosen).ToTable();
    }

    /// <summary>
    /// Null when nothing waits. BuyGift and the shop's GetShopAllFormation both send this table.
    /// </summary>
    public static Hashtable? Unclaimed(Player player) => player.Get<Packs>().Unclaimed is { } goods
        ? new() { ["libaoid"] = goods.Pack, ["double_random"] = string.Join('|', goods.Drawn), ["redraws"] = goods.Redraws }
        : null;
}
