using System.Collections;

namespace Keepfall.Game;

/// <summary>What servers give as prizes: tables in which each kind of prize has a form of its own.</summary>
public sealed partial class ZUITool
{
    /// <summary>Kinds of which only a count is given, and the item that they are.</summary>
    static readonly (string Key, int Item)[] counted =
    [
        ("coin", 1000100), ("gem", 1000200), ("rmb_ticket", 1000000), ("tili", 1000500), ("explore_tili", 1000511), ("map_tili", 1000510),
        ("exp_goods", 1000160), ("build_goods", 1000150), ("castle_exp", 1000180), ("role_fragments", 1000700), ("role_skin_fragments", 1000900),
        ("role_special_fragments", 1000800), ("attack_castle_card", 1000800), ("kuilei_ticket", 1000951), ("fight_card", 1001000),
        ("change_name_card", 1004000), ("role_skill_random_card", 1000190), ("shift_random_card", 1000101), ("jbs_ticket", 1005000),
        ("warmake_key", 1000350), ("dailyActiovation", 1000513),
    ];

    /// <summary>Kinds given as a text of items and counts.</summary>
    static readonly string[] listed = ["roleids", "roleskin", "pve_castle", "unlock_key", "title", "head", "headbox", "tickets", "castle_skin", "part_skin"];

    /// <summary>Kinds given as rows, with the columns of the item and of its count.</summary>
    static readonly (string Key, string Item, string Count)[] inRows =
    [
        ("skills", "skillid", "fragments"), ("castlecom", "comid", "fragments"), ("total_skill_cards", "id", "count"), ("role_skill_card", "skillid", "fragments"),
        ("shift_card", "card_id", "card_num"), ("castle_card", "card_id", "card_num"), ("choujiang_cards", "card_id", "card_num"),
    ];

    /// <summary>Prizes that the player is to see.</summary>
    public event Action<List<Prize>>? OnAward;

    /// <summary>Reads a table of prizes, and has the player's data fetched anew where they changed it.</summary>
    public List<Prize> GetAllPrize(Hashtable table)
    {
        List<Prize> prizes =
        [
            .. from kind in counted let count = table.GetVal(kind.Key, 0) where count > 0 select new Prize(kind.Item, count),
            .. listed.SelectMany(key => Prize.StrToPrizeList(table.GetVal<string>(key))),
            .. from kind in inRows from row in table.GetValList<Hashtable>(kind.Key) ?? [] select new Prize(row.GetVal(kind.Item, 0), row.GetVal(kind.Count, 0)),
        ];
        ZUserData.instance?.FlushData(prizes);
        return prizes;
    }

    public void OpenShowAwardWidget(Hashtable table) => OnAward?.Invoke(GetAllPrize(table));
}
