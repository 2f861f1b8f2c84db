/*
 * Flattens a server response, which may hold further prize tables, into one list. Read runs each
 * reader over the same table; the readers for eggs, chests, random items and random cards call
 * Inside, which calls Read again on the nested table. The flag matters only for chests, and Inside
 * sets it to false, so a chest within an egg is opened even when the caller wants chests closed.
 * Reading also has an effect: new titles and head boxes set red dots on the player's data.
 */
using System.Collections;
using static Keepfall.Game.PrizeForms;

namespace Keepfall.Game;

/// <summary>Reads the prizes in a server response. They are shown in the order of this list.</summary>
static class PrizeTable
{
    /// <summary>
    /// A key shared with mail can have another format here: boxs holds rows in a response, but text
    /// in a mail.
    /// </summary>
    static readonly PrizeForm[] forms =
    [
        Count("role_special_fragments", ItemId.SiegeToken),
        Count("kuilei_ticket", ItemId.LotteryTicket),
        (table, _) => Inside(table.GetVal<Hashtable>("egg").GetVal<Hashtable>("prize")),
        Chests,
        Items("choose_card", PrizeType.choose_card),
        ExchangedCards,
        (table, _) => RowsOf(table, "random_item_goods").SelectMany(Inside),
        Count("explore_tili", ItemId.Stamina),
        Count("map_tili", ItemId.ExpeditionStamina),
        Count("attack_castle_card", ItemId.SiegeToken),
        Count("coin", ItemId.Coin),
        Count("build_goods", ItemId.BuildingMaterial),
        Count("castle_exp", ItemId.CastleExperience),
        Count("exp_goods", ItemId.HeroExperience),
        Count("gem", ItemId.Gem),
        Count("rmb_ticket", ItemId.Coupon),
        Count("tili", 1000500),
        Count("fight_card", 1001000),
        Rows("skills", "skillid", "fragments"),
        Rows("castlecom", "comid", "fragments"),
        (table, _) => Inside(table.GetVal<Hashtable>("random_card")),
        Items("roleskin"),
        Items("roleids"),
        Items("pve_castle"),
        Items("unlock_key"),
        NewItems("title", (player, titles) => player.AddTitleRedPoint(titles)),
        Items("head"),
        NewItems("headbox", (player, frames) => player.AddFrameRedPoint(frames)),
        Items("tickets"),
        Count("change_name_card", ItemId.RenameCard),
        Count("role_fragments", ItemId.HeroFragment),
        Count("role_skin_fragments", ItemId.SkinFragment),
        Items("castle_skin"),
        Items("part_skin"),
        Rows("role_skill_card", "skillid", "fragments"),
        Count("role_skill_random_card", ItemId.RandomHeroCard),
        Rows("shift_card", "card_id", "card_num"),
        Count("shift_random_card", 1000101),
        Count("jbs_ticket", ItemId.TournamentTicket),
        Rows("castle_card", "card_id", "card_num"),
        Count("warmake_key", ItemId.WarMedal),
        Rows("choujiang_cards", "card_id", "card_num"),
        Count("turntable_num", 1000170),
        Count("dailyActiovation", 1000513),
    ];

    /// <summary>
    /// The list is built at once, so red dots are set before this returns. The contents of a closed
    /// chest are not read, so titles in it set none.
    /// </summary>
    public static List<Prize> Read(Hashtable? table, bool chestsStayClosed) => [.. forms.SelectMany(form => form(table, chestsStayClosed))];

    /// <summary>The contents of each chest, as prize tables.</summary>
    public static List<Hashtable> ChestsOf(Hashtable? table) => RowsOf(table, "boxs");

    public static int ChestId(Hashtable chest) => chest.GetVal("boxid", 0);

    /// <summary>
    /// A closed chest becomes one prize with its boxid as the item and a count of 1; an open one
    /// gives way to its contents.
    /// </summary>
    static IEnumerable<Prize> Chests(Hashtable? table, bool stayClosed) =>
        ChestsOf(table).SelectMany(chest => stayClosed ? [new(ChestId(chest), 1)] : Inside(chest));

    /// <summary>Cards beyond the maximum are exchanged for another item.</summary>
    static IEnumerable<Prize> ExchangedCards(Hashtable? table, bool chestsStayClosed)
    {
        foreach (var row in RowsOf(table, "total_skill_cards"))
        {
            // Both counts can be above 0: kept 2 and exchanged 5 give two prizes, the card x2 and
            // then 5 of the exchange item.
            var (card, kept, exchanged) = (row.GetVal("id", 0), row.GetVal("count", 0), row.GetVal("exchange_num", 0));
            if (kept > 0) yield return new(card, kept);
            // The exchange item's id is the card's id less Prize.SkillCards; fromId keeps the card
            // it came from.
            if (exchanged > 0) yield return new(card - Prize.SkillCards, exchanged) { fromId = card.ToString() };
        }
    }

    /// <summary>The contents of a chest, egg or random item, with nested chests opened.</summary>
    static List<Prize> Inside(Hashtable? table) => table is null ? [] : Read(table, chestsStayClosed: false);
}
