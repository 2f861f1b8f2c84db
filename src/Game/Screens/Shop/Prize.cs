using System.Globalization;

namespace Keepfall.Game;

/// <summary>An item and how many of it: a reward, a price, what a chest holds.</summary>
public class Prize
{
    /// <summary>Added to a skill's id, this gives the item id of the skill's card.</summary>
    public const int SkillCards = 2000000;

    /// <summary>The range of item ids of each type. Where ranges overlap, the earlier entry counts.</summary>
    static readonly (int First, int Last, PrizeType Type)[] kinds =
    [
        (1000000, 1000000, PrizeType.coupon),
        (1000100, 1000100, PrizeType.coin),
        (1000101, 1000101, PrizeType.random_purpose_card),
        (1000130, 1000130, PrizeType.randomPartCard),
        (1000140, 1000140, PrizeType.randomSkillCard),
        (1000150, 1000150, PrizeType.build_goods),
        (1000160, 1000160, PrizeType.exp_goods),
        (1000170, 1000170, PrizeType.turntableNum),
        (1000180, 1000180, PrizeType.castle_exp),
        (1000190, 1000190, PrizeType.exclusive_skill_random_card),
        (1000200, 1000200, PrizeType.gem),
        (1000300, 1000300, PrizeType.key),
        (1000350, 1000350, PrizeType.war_medal),
        (1000500, 1000500, PrizeType.tili),
        (1000501, 1000502, PrizeType.ticket),
        (1000510, 1000510, PrizeType.bigmap_tili),
        (1000511, 1000511, PrizeType.explore_tili),
        (1000512, 1000512, PrizeType.specialShow),
        (1000513, 1000513, PrizeType.日常任务活跃度),
        (1000700, 1000700, PrizeType.hero_debris),
        (1000800, 1000800, PrizeType.egg),
        (1000900, 1000900, PrizeType.hero_skin_debris),
        (1000951, 1000951, PrizeType.ticket),
        (1001000, 1001000, PrizeType.lingpai),
        (1002010, 1002010, PrizeType.castle_sp),
        (1003000, 1003000, PrizeType.rangdomRole),
        (1004000, 1004000, PrizeType.renameCard),
        (1005000, 1005000, PrizeType.jbs_ticket),
        (1, 999, PrizeType.box),
        (1000, 1999, PrizeType.random_box),
        (2000, 2999, PrizeType.castle),
        (3000, 3999, PrizeType.head),
        (4000, 4999, PrizeType.headbox),
        (5000, 5999, PrizeType.title),
        (7000, 7999, PrizeType.plugin),
        (8000, 8999, PrizeType.pveResultBox),
        (10000, 89999, PrizeType.skill),
        (2000000, 2099999, PrizeType.skill),
        (90000, 99999, PrizeType.pveSkill),
        (100000, 109999, PrizeType.role),
        (110000, 119998, PrizeType.skin),
        (1002021, 1002025, PrizeType.exclusive_skill_card),
        (180001, 180099, PrizeType.skill_sp),
        (1002000, 1002999, PrizeType.skill_sp),
        (1800001, 1800010, PrizeType.skill_sp),
        (180101, 180199, PrizeType.castle_sp),
        (1003031, 1003034, PrizeType.purpose_card),
        (1001001, 1001999, PrizeType.kapian),
        (1003100, 1003109, PrizeType.castle_skill),
        (1005001, 1005999, PrizeType.寻宝券),
        (170000, 178999, PrizeType.part_skin),
        (179000, 179999, PrizeType.castle_skin),
        (120000, 120499, PrizeType.choose_card),
        (120600, 120699, PrizeType.castle_card),
    ];

    public PrizeType type;

    /// <summary>The item's number as text.</summary>
    public string id;
    public int count;

    /// <summary>The item that was exchanged for this one.</summary>
    public string? fromId;

    public Prize(int id, int count) : this(GetTypeById(id), id.ToString(), count) { }

    public Prize(PrizeType type, string id, int count) => (this.type, this.id, this.count) = (type, id, count);

    public Prize(UserDataFieldType field, int count) : this(ZUserData.GetUserFieldToolId(field), count) { }

    public Prize(int id, int count, int time) : this(id, count * time) => this.time = time;

    /// <summary>The multiplier that <see cref="count"/> already includes; 0 for none.</summary>
    public float time { get; }

    public string Name => GamePara.GetToolName(itemId);

    public int itemId => int.Parse(id, CultureInfo.InvariantCulture);

    public static PrizeType GetTypeById(int id) => FindTypeById(id) ?? throw new ArgumentException("未知的道具:" + id);

    /// <summary>The card of a skill or castle part, to be shown without a count.</summary>
    public static Prize OfCard(int id) => new(GetTypeById(id) == PrizeType.skill ? SkillCards + id : id, 0);

    /// <summary>Null for a number that no item has.</summary>
    public static PrizeType? FindTypeById(int id)
    {
        foreach (var (first, last, type) in kinds)
            if (first <= id && id <= last) return type;
        return null;
    }

    /// <summary>Reads an item and its count, such as 1000100,5.</summary>
    public static Prize StrToPrize(string prizeStr) => ZMethodTool.Split(prizeStr, ',', 0) is [var id, var count, ..]
        ? new(id, count)
        : throw new FormatException($"an item and its count belong here, not \"{prizeStr}\"");

    /// <summary>Reads prizes joined by |.</summary>
    public static List<Prize> StrToPrizeList(string? prizeStr) => prizeStr.IsNullOrEmpty() ? [] : [.. prizeStr.Split('|').Select(StrToPrize)];

    /// <summary>Merges the prizes of the same item into the first one, and drops those whose count isn't above 0.</summary>
    public static List<Prize> TidyPrizeList(List<Prize> prizes)
    {
        List<Prize> tidy = [];
        foreach (var prize in prizes)
            if (tidy.Find(other => other.id == prize.id) is { } first) first.count += prize.count;
            else tidy.Add(prize);
        tidy.RemoveAll(static prize => prize.count <= 0);
        return tidy;
    }

    public static string GetTypeName(int itemid) => GetTypeById(itemid) switch
    {
        PrizeType.plugin => "组件",
        PrizeType.skill => "技能",
        _ => GamePara.GetToolName(itemid),
    };

    public override string ToString() => $"[Prize]{type}|{id}";
}
