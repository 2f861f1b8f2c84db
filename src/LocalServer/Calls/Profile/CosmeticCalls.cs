namespace Keepfall.LocalServer;

/// <summary>The titles, heads and head frames that a player owns.</summary>
static class CosmeticCalls
{
    [Call]
    static object GetUserTitle(Player player) => player.Inventory.Held(PrizeType.title).Select(titleid => new { titleid });

    [Call]
    static object GetUserHead(Player player) => player.Inventory.Held(PrizeType.head).Select(headid => new { headid });

    [Call]
    static object GetUserHeadbox(Player player) => player.Inventory.Held(PrizeType.headbox).Select(headboxid => new { headboxid });
}
