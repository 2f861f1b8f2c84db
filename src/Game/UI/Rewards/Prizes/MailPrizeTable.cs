/*
 * Turns the attachments of a mail into one flat prize list by running a table of small readers,
 * each bound to its key. Read goes through the fixed attachments in table order, then through the
 * cards given by quality, where the caller's flag picks between a generic preview and the drawn
 * cards. Nothing is merged, so an item under two keys makes two entries. An exception from a
 * reader, such as Items meeting an entry without a count, ends the whole read.
 */
using System.Collections;
using static Keepfall.Game.PrizeForms;

namespace Keepfall.Game;

/// <summary>Reads the attachments of mail, which have their own keys and haven't been granted yet.</summary>
static class MailPrizeTable
{
    /// <summary>
    /// The order here is the order of the prizes. A key must match its reader's format: Items wants
    /// pairs, so "10001,3|10002,1" gives two prizes, while Single takes the first number of each
    /// entry and sets the count to 1. Count yields nothing for 0 or less. A type given here
    /// overrides the one the item id would decide.
    /// </summary>
    static readonly PrizeForm[] forms =
    [
        Count("role_special_fragments", ItemId.SiegeToken),
        Count("kuilei_ticket", ItemId.LotteryTicket),
        Items("choose_card", PrizeType.choose_card),
        Items("add_skills", PrizeType.skill),
        Items("total_skill_cards", PrizeType.skill),
        Count("choose_role", ItemId.HeroChoice, PrizeType.rangdomRole),
        Items("pve_castle", PrizeType.skill),
        Single("roleids", PrizeType.role),
        Items("roleskin", PrizeType.skin),
        Items("boxs", PrizeType.box),
        Items("random_item_goods", PrizeType.random_box),
        Items("unlock_key", PrizeType.key),
        Items("tickets", PrizeType.ticket),
        Items("castlecom", PrizeType.plugin),
        Single("title", PrizeType.title),
        Single("headbox", PrizeType.headbox),
        Single("head", PrizeType.head),
        Count("gem", ItemId.Gem, PrizeType.gem),
        Count("rmb_ticket", ItemId.Coupon, PrizeType.coupon),
        Count("castle_exp", ItemId.CastleExperience, PrizeType.castle_exp),
        Count("coin", ItemId.Coin, PrizeType.coin),
        Count("fight_card", 1001000, PrizeType.lingpai),
        Count("random_skill_card", 1000140, PrizeType.randomSkillCard),
        Count("random_part_card", 1000130, PrizeType.randomPartCard),
        Count("change_name_card", ItemId.RenameCard, PrizeType.renameCard),
        Count("role_fragments", ItemId.HeroFragment, PrizeType.hero_debris),
        Count("role_skin_fragments", ItemId.SkinFragment, PrizeType.hero_skin_debris),
        Items("castle_skin", PrizeType.castle_skin),
        Items("part_skin", PrizeType.part_skin),
        Count("build_goods", ItemId.BuildingMaterial, PrizeType.build_goods),
        Count("exp_goods", ItemId.HeroExperience, PrizeType.exp_goods),
        Count("role_skill_random_card", ItemId.RandomHeroCard, PrizeType.exclusive_skill_random_card),
        Items("role_skill_card", PrizeType.exclusive_skill_card),
        Items("special_skill", PrizeType.skill_sp),
        Items("special_part", PrizeType.castle_sp),
        Count("shift_random_card", 1000101, PrizeType.random_purpose_card),
        Items("shift_card", PrizeType.purpose_card),
        Count("jbs_ticket", ItemId.TournamentTicket, PrizeType.jbs_ticket),
        Items("castle_card", PrizeType.castle_card),
        Count("warmake_key", ItemId.WarMedal, PrizeType.war_medal),
        Items("choujiang_cards", PrizeType.寻宝券),
    ];

    /// <summary>Cards given by quality: shown as a generic card before claiming, and as the drawn cards afterwards.</summary>
    static readonly (string Key, PrizeForm Any, PrizeForm Drawn)[] cards =
    [
        ("skillcolor", Items("skillcolor"), Rows("skillcard", "skillid", "fragments", PrizeType.skill)),
        ("partcolor", Items("partcolor"), Rows("partcard", "comid", "fragments", PrizeType.castle)),
    ];

    /// <summary>
    /// Both card forms depend on the colour key: drawn rows are listed only while that text is
    /// present too. The true passed on has no effect, since none of these readers look at it.
    /// </summary>
    public static List<Prize> Read(Hashtable? mail, bool isGetBefore) =>
    [
        .. forms.SelectMany(form => form(mail, true)),
        .. from card in cards
           where mail.GetVal(card.Key, "").Length > 0
           from prize in (isGetBefore ? card.Any : card.Drawn)(mail, true)
           select prize,
    ];
}
