using System.Collections;
using static Keepfall.Game.PrizeForms;

namespace Keepfall.Game;

/// <summary>Reads the attachments of mail, which have their own keys and haven't been granted yet.</summary>
static class MailPrizeTable
{
    static readonly PrizeForm[] forms =
    [
        Count("role_special_fragments", 1000800),
        Count("kuilei_ticket", 1000951),
        Items("choose_card", PrizeType.choose_card),
        Items("add_skills", PrizeType.skill),
        Items("total_skill_cards", PrizeType.skill),
        Count("choose_role", 1003000, PrizeType.rangdomRole),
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
        Count("gem", 1000200, PrizeType.gem),
        Count("rmb_ticket", 1000000, PrizeType.coupon),
        Count("castle_exp", 1000180, PrizeType.castle_exp),
        Count("coin", 1000100, PrizeType.coin),
        Count("fight_card", 1001000, PrizeType.lingpai),
        Count("random_skill_card", 1000140, PrizeType.randomSkillCard),
        Count("random_part_card", 1000130, PrizeType.randomPartCard),
        Count("change_name_card", 1004000, PrizeType.renameCard),
        Count("role_fragments", 1000700, PrizeType.hero_debris),
        Count("role_skin_fragments", 1000900, PrizeType.hero_skin_debris),
        Items("castle_skin", PrizeType.castle_skin),
        Items("part_skin", PrizeType.part_skin),
        Count("build_goods", 1000150, PrizeType.build_goods),
        Count("exp_goods", 1000160, PrizeType.exp_goods),
        Count("role_skill_random_card", 1000190, PrizeType.exclusive_skill_random_card),
        Items("role_skill_card", PrizeType.exclusive_skill_card),
        Items("special_skill", PrizeType.skill_sp),
        Items("special_part", PrizeType.castle_sp),
        Count("shift_random_card", 1000101, PrizeType.random_purpose_card),
        Items("shift_card", PrizeType.purpose_card),
        Count("jbs_ticket", 1005000, PrizeType.jbs_ticket),
        Items("castle_card", PrizeType.castle_card),
        Count("warmake_key", 1000350, PrizeType.war_medal),
        Items("choujiang_cards", PrizeType.寻宝券),
    ];

    /// <summary>Cards given by quality: shown as a generic card before claiming, and as the drawn cards afterwards.</summary>
    static readonly (string Key, PrizeForm Any, PrizeForm Drawn)[] cards =
    [
        ("skillcolor", Items("skillcolor"), Rows("skillcard", "skillid", "fragments", PrizeType.skill)),
        ("partcolor", Items("partcolor"), Rows("partcard", "comid", "fragments", PrizeType.castle)),
    ];

    public static List<Prize> Read(Hashtable? mail, bool isGetBefore) =>
    [
        .. forms.SelectMany(form => form(mail, true)),
        .. from card in cards
           where mail.GetVal(card.Key, "").Length > 0
           from prize in (isGetBefore ? card.Any : card.Drawn)(mail, true)
           select prize,
    ];
}
