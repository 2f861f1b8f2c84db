/*
 * Answers clients about sign-in rewards, timed festival gifts, level cups and redeemable codes.
 * Each call fetches one part of the player's state with Get and leaves the decision to it; what
 * Take or Redeem yields goes out through ToTable. The two timed gifts differ only in the
 * SystemType they pass, and both read their status through StatusOf.
 */
namespace Keepfall.LocalServer;

/// <summary>What the festival gives for coming, for points, and for codes.</summary>
static class GiftCalls
{
    [Call]
    static object GetAllSignInfo(Player player)
    {
        var signIn = player.Get<SignIn>();
        return new { sign_type = signIn.Kind, sign_num = signIn.Taken, sign_time = player.StampOf(signIn.LastTaken) };
    }

    /// <param name="kind">Always 1.</param>
    [Call]
    static Hashtable GetSignPrize(Player player, int kind, int choice) => player.Get<SignIn>().Take(choice).ToTable();

    [Call]
    static object GetFreeGoodsStatus(Player player) => StatusOf(SystemType.好礼放送活动, player);

    [Call]
    static Hashtable GetFreeGoodsPrize(Player player) => player.Get<TimedGifts>().Take(SystemType.好礼放送活动).ToTable();

    [Call]
    static object GetFreeTiliStatus(Player player) => StatusOf(SystemType.体力好礼活动, player);

    [Call]
    static Hashtable GetFreeTiliPrize(Player player) => player.Get<TimedGifts>().Take(SystemType.体力好礼活动).ToTable();

    /// <summary>
    /// The taken cups go out as one text, so 1 and 3 read "1|3".
    /// </summary>
    [Call]
    static object GetUserChongBeiInfo(Player player) => new { chongbei_prize = player.Get<LevelCups>().Taken.Join('|') };

    [Call]
    static Hashtable GetUserChongBeiPrize(Player player, int id) => player.Get<LevelCups>().Take(id).ToTable();

    [Call]
    static string GetCodeInfo(Player player, string code) => player.Get<RedeemedCodes>().Look(code).ToString();

    [Call]
    static Hashtable ExChange(Player player, string code) => player.Get<RedeemedCodes>().Redeem(code).ToTable();

    /// <summary>
    /// is_buy tells whether the gift still waits for the player, 1 if so; value is what the
    /// festival has at the player's own time.
    /// </summary>
    static object StatusOf(SystemType activity, Player player) =>
        new { value = Festival.At(activity, player.Now).value, is_buy = player.Get<TimedGifts>().Waits(activity) ? 1 : 0 };
}
