namespace Keepfall.LocalServer;

/// <summary>The buff gifts, the surprise gift and the rebate.</summary>
static class OfferCalls
{
    /// <summary>The item whose tool-tip explains the surprise gift's box.</summary>
    const int MysteryPrize = 1000512;

    /// <summary>The "pay_type" of its rebate.</summary>
    const int Till = 0;

    [Call]
    static object GetBuffGifts(Player player)
    {
        var buffs = player.Get<Buffs>();
        return Tables.Get("shop_buff").Select(gift => new Hashtable(gift.Cells)
        {
            ["is_buy"] = buffs.Holds(gift.Id) ? 1 : 0,
            ["buff_end"] = buffs.Ends.GetValueOrDefault(gift.Id),
            ["less_times"] = buffs.CoinDuels,
        });
    }

    [Call]
    static void BuyBuffGift(Player player, int id) => player.Get<Buffs>().Buy(id);

    [Call]
    static object GetSurpriseGift(Player player)
    {
        var pack = Packs.Of(PackType.Surprise).Single();
        return new
        {
            id = pack.Id,
            boxid = MysteryPrize,
            boxnum = 1,
            price = pack.Int("price"),
            currency_type = pack.Int("currency_type"),
            isbuyed = player.Get<Packs>().Left(pack) < 1,
            slot1 = Slot("items"),
            slot2 = Slot("suiji_item_prize"),
        };

        string Slot(string column) => string.Join('|', pack.Prizes(column).Select((prize, index) => $"{index + 1},{prize.Item},{prize.Count}"));
    }

    /// <summary>The till is the only publisher here. Its "status" is 2 once nothing is left to pay back.</summary>
    [Call]
    static object[] GetPayBackInfo(Player player) => player.Get<Rebates>() switch
    {
        { Due: > 0 and var due } => [new { pay_type = Till, amount = due, status = 1 }],
        { Latest: > 0 and var latest } => [new { pay_type = Till, amount = latest, status = 2 }],
        _ => [],
    };

    [Call]
    static Hashtable GetPayBackPrize(Player player, int publisher)
    {
        Refuse.Unless(publisher == Till, "没有可以返还的宝石");
        return player.Get<Rebates>().Claim().ToTable();
    }

    /// <summary>Finds nothing: the other publishers have no records here.</summary>
    [Call]
    static Hashtable UploadUserIdCard(string proof, int publisher) => [];
}
