/*
 * Lists what a player begins with, as Prizes: a small fixed set for a new player, and a large one
 * for a veteran that is mostly built from the tables and card lists. Both are built anew on each
 * access.
 */
namespace Keepfall.LocalServer;

/// <summary>What is in a new player's inventory.</summary>
static class StartingItems
{
    const int Plenty = 100_000, Fragments = 500, SiegeTokens = 20;

    static readonly int[] plentiful =
    [
        ItemId.Coin, ItemId.Gem, ItemId.Coupon, ItemId.BuildingMaterial, ItemId.HeroExperience, ItemId.HeroFragment, ItemId.Stone, ItemId.Wood,
    ];

    /// <summary>
    /// The column with the item's id differs: the two castle tables have it in item_id, the others
    /// in id.
    /// </summary>
    static readonly (string Table, string Id)[] cosmetics =
    [
        ("roleskin", "id"), ("castle_parts_skin", "item_id"), ("castle_under_skin", "item_id"), ("head", "id"), ("head_box", "id"), ("title", "id"),
    ];

    public static Prizes OfNewPlayer =>
    [
        (ItemId.Coin, 1000), (ItemId.Gem, 100), (Profile.FirstHead, 1), (Profile.FirstFrame, 1), (Profile.FirstTitle, 1), (Castles.FirstPedestal, 1),
        (Draws.TicketOf(Draws.GemSkills), 1),
    ];

    /// <summary>
    /// Cards and cosmetics are read from the game's data, so a new row there is included without a
    /// change here.
    /// </summary>
    public static Prizes OfVeteran =>
    [
        .. plentiful.Select(item => (item, Plenty)),
        (ItemId.SiegeToken, SiegeTokens),
        .. Enumerable.Range(1, 4).Select(quality => (ItemId.UniversalCard + quality, Fragments)),
        .. Enum.GetValues<CardKind>().SelectMany(Card.All).Select(card => (card.Fragment, Fragments)),
        .. cosmetics.SelectMany(source => Tables.Get(source.Table).Select(row => (row.Int(source.Id), 1))),
    ];
}
