/*
 * Lists the cosmetics in a player's inventory and lets him put on a frame or a title. Each list
 * goes out as rows with a single id. A change checks first that the inventory holds the item, and
 * only then sets it in Profile.
 */
namespace Keepfall.LocalServer;

/// <summary>The titles, heads and head frames that a player owns.</summary>
static class CosmeticCalls
{
    /// <summary>Makes the client load the titles again.</summary>
    const int TitleIsGone = -2;

    [Call]
    static object GetUserTitle(Player player) => player.Inventory.Held(PrizeType.title).Select(titleid => new { titleid });

    [Call]
    static object GetUserHead(Player player) => player.Inventory.Held(PrizeType.head).Select(headid => new { headid });

    [Call]
    static object GetUserHeadbox(Player player) => player.Inventory.Held(PrizeType.headbox).Select(headboxid => new { headboxid });

    [Call]
    static void ChangeUserHeadbox(Player player, int frame)
    {
        Refuse.Unless(player.Inventory.Held(PrizeType.headbox).Contains(frame), "还没有这个头像框");
        player.Get<Profile>().Frame = frame;
    }

    [Call]
    static void ChangeUserTitle(Player player, int title)
    {
        // Thrown directly, because this refusal has to carry its own code.
        if (!player.Inventory.Held(PrizeType.title).Contains(title)) throw new RefusedException("这个称号已经失效", TitleIsGone);
        player.Get<Profile>().Title = title;
    }
}
