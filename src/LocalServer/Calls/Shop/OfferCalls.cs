namespace Keepfall.LocalServer;

/// <summary>The buff gifts, the surprise gift and the publishers' rebates.</summary>
static class OfferCalls
{
    /// <summary>The item whose tool-tip explains the surprise gift's box.</summary>
    const int MysteryPrize = 1000512;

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

    // Nobody has spent money with a publisher before playing on a local server, so there is no rebate to list, find or pay.
    [Call]
    static object[] GetPayBackInfo() => [];

    [Call]
    static Hashtable UploadUserIdCard(string proof, int publisher) => [];

    [Call]
    static void GetPayBackPrize(int publisher) => throw new RefusedException("没有可以返还的宝石");
}
