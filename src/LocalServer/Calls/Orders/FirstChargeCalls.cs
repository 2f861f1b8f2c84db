/*
 * Claims first-charge rewards through FirstCharge, either without a choice or, once the gift's id
 * is checked, with one.
 */
namespace Keepfall.LocalServer;

static class FirstChargeCalls
{
    [Call]
    static Hashtable GetFirstPayGift(Player player) => player.Get<FirstCharge>().Claim().ToTable();

    [Call]
    static Hashtable GetPayBoxPrize(Player player, int gift, int choice)
    {
        Refuse.Unless(gift == FirstCharge.Gift, "没有这份奖励");
        return player.Get<FirstCharge>().Claim(choice).ToTable();
    }
}
