namespace Keepfall.LocalServer;

/// <summary>Writes prizes as the table in which clients are told of them.</summary>
public static class PrizeTables
{
    /// <summary>Items whose count stands under a key of their own. The user record uses the same keys.</summary>
    static readonly Dictionary<int, string> countKeys = new()
    {
        [ItemId.Coupon] = "rmb_ticket",
        [ItemId.Coin] = "coin",
        [ItemId.BuildingMaterial] = "build_goods",
        [ItemId.HeroExperience] = "exp_goods",
        [ItemId.CastleExperience] = "castle_exp",
        [ItemId.Gem] = "gem",
        [ItemId.HeroFragment] = "role_fragments",
        [ItemId.SiegeToken] = "role_special_fragments",
        [ItemId.SkinFragment] = "role_skin_fragments",
        [ItemId.RenameCard] = "change_name_card",
        [Turntable.ExtraTurn] = "turntable_num",
        [ItemId.RandomHeroCard] = "role_skill_random_card",
        [1000350] = "warmake_key",
        [1000500] = "tili",
        [1000510] = "map_tili",
        [1000511] = "explore_tili",
        [1000513] = "dailyActiovation",
        [1000951] = "kuilei_ticket",
        [1001000] = "fight_card",
        [1005000] = "jbs_ticket",
    };

    /// <summary>Kinds that are written as text: item,count|item,count.</summary>
    static readonly Dictionary<PrizeType, string> textKeys = new()
    {
        [PrizeType.key] = "unlock_key",
        [PrizeType.role] = "roleids",
        [PrizeType.skin] = "roleskin",
        [PrizeType.title] = "title",
        [PrizeType.head] = "head",
        [PrizeType.headbox] = "headbox",
        [PrizeType.ticket] = "tickets",
        [PrizeType.castle] = "pve_castle",
        [PrizeType.castle_skin] = "castle_skin",
        [PrizeType.part_skin] = "part_skin",
        [PrizeType.choose_card] = "choose_card",
    };

    /// <summary>Kinds that are written as rows, with the columns for the item and its count.</summary>
    static readonly Dictionary<PrizeType, (string Key, string Item, string Count)> rowKeys = new()
    {
        [PrizeType.skill] = ("skills", "skillid", "fragments"),
        [PrizeType.plugin] = ("castlecom", "comid", "fragments"),
        [PrizeType.exclusive_skill_card] = ("role_skill_card", "skillid", "fragments"),
        [PrizeType.purpose_card] = ("shift_card", "card_id", "card_num"),
        [PrizeType.castle_card] = ("castle_card", "card_id", "card_num"),
        [PrizeType.寻宝券] = ("choujiang_cards", "card_id", "card_num"),
    };

    /// <summary>For what <see cref="Inventory.Grant(Prizes)"/> returned. Throws for an item that clients have no form for.</summary>
    public static Hashtable ToTable(this Prizes prizes)
    {
        Hashtable table = [];
        foreach (var (item, count) in prizes.AggregateBy(prize => prize.Item, 0, (sum, prize) => sum + prize.Count))
        {
            var type = Prize.GetTypeById(item);
            if (countKeys.TryGetValue(item, out var key)) table[key] = count;
            else if (textKeys.TryGetValue(type, out key)) table[key] = $"{table[key]}|{item},{count}".TrimStart('|');
            else if (rowKeys.TryGetValue(type, out var form)) AddRow(form.Key, new() { [form.Item] = item, [form.Count] = count });
            else throw new InvalidOperationException($"Item {item} has no place in a prize table.");
        }
        foreach (var (box, contents) in prizes.Chests) AddRow("boxs", new(contents.ToTable()) { ["boxid"] = box });
        return table;

        void AddRow(string key, Hashtable row) => ((List<Hashtable>)(table[key] ??= new List<Hashtable>())).Add(row);
    }

    /// <summary>The table of goods that lie in a letter: chests, choices, and the rest in the list whose entries the mailbox tells apart by their id.</summary>
    public static Hashtable ToAttachment(this Prizes goods)
    {
        Hashtable table = [];
        foreach (var prize in goods)
        {
            var type = Prize.GetTypeById(prize.Item);
            if (type == PrizeType.rangdomRole) table["choose_role"] = table.GetVal("choose_role", 0) + prize.Count;
            else
            {
                var key = type switch { PrizeType.box => "boxs", PrizeType.choose_card => "choose_card", _ => "skillcolor" };
                table[key] = $"{table[key]}|{prize.Item},{prize.Count}".TrimStart('|');
            }
        }
        return table;
    }

    /// <summary>Whether clients can be told of an item that was granted.</summary>
    public static bool HasPlaceFor(int item) =>
        countKeys.ContainsKey(item) || Prize.FindTypeById(item) is { } type && (textKeys.ContainsKey(type) || rowKeys.ContainsKey(type));

    public static string KeyOf(int item) => countKeys[item];

    /// <summary>All that the player holds of a kind, in the rows that prizes of that kind have.</summary>
    public static IEnumerable<Hashtable> HeldRows(this Inventory inventory, PrizeType type) =>
        inventory.Held(type).Select(item => new Hashtable { [rowKeys[type].Item] = item, [rowKeys[type].Count] = inventory.Count(item) });
}
