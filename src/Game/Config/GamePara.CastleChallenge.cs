using System.Collections;

namespace Keepfall.Game;

/// <summary>The castle challenge: its levels, which level unlocks which, and their prizes.</summary>
public static partial class GamePara
{
    [Table("castlecore_conf")] public static Dictionary<int, Hashtable> castlecore_conf;
    [Table("castlecore_prize", "level")] public static Dictionary<int, Hashtable> CASTLE_CHALLENGE_PRIZE;

    /// <summary>By level, the levels that it unlocks. Key 0 has those that are open from the start.</summary>
    public static Dictionary<int, HashSet<int>> nextLevelIds = [];

    /// <summary>How much a difference of level changes damage, by the quality and level of the skill.</summary>
    [Table("pve_lv_yazhi")] public static List<Hashtable>? pve_lv_yazhi;
    public static Dictionary<int, Dictionary<int, (float Param, float Top, float Bottom)>> _PVE_LV_YAZHI_CATCH = [];

    /// <summary>By skill, the entries of "pve_special_card_prize": the skill, 1 for gems or 0 for coins, the amount.</summary>
    public static Dictionary<int, int[]> PVE_SETTING_SPECIAL_CARD_PRIZE = [];

    /// <summary>Loops of an endless level after which it gets harder.</summary>
    [Parameter("pve_endless_cycle")] public static int pve_endless_cycle = 3;

    /// <summary>What small, medium and large monsters and bosses are worth in an endless level.</summary>
    [Parameter("pve_endless_score_0")] public static int pve_endless_score_0 = 1;
    [Parameter("pve_endless_score_1")] public static int pve_endless_score_1 = 3;
    [Parameter("pve_endless_score_2")] public static int pve_endless_score_2 = 7;
    [Parameter("pve_endless_score_3")] public static int pve_endless_score_3 = 50;

    [Parameter("pve_energy_start")] public static float pve_enegry_start = 5;
    [Parameter("pve_energy_max")] public static float pve_enegry_max = 40;

    [OfPlayer] public static List<(int Id, int Depth, bool MainLine, int Stars)>? _pveLevelInfos;

    /// <summary>The levels in the order of the level map. Set it to null when the player's stars change.</summary>
    public static List<(int Id, int Depth, bool MainLine, int Stars)>? pveLevelInfos
    {
        get
        {
            if (_pveLevelInfos is null) CreatePveLevelInfos();
            return _pveLevelInfos;
        }
        set => _pveLevelInfos = value;
    }

    public static void CreateNextLevelIds()
    {
        nextLevelIds.Clear();
        foreach (var row in castlecore_conf.Values)
        {
            var (id, last) = (row.GetVal("id", 0), row.GetVal("lastid", 0));
            if (id == 0 || last == -1) continue;
            if (nextLevelIds.TryGetValue(last, out var next)) next.Add(id);
            else nextLevelIds[last] = [id];
        }
    }

    /// <summary>Walks the levels breadth-first from those that are open from the start.</summary>
    public static void CreatePveLevelInfos()
    {
        var found = new List<(int Id, int Depth, bool MainLine, int Stars)>();
        // Keeps the walk from running in a circle if the table has one.
        var seen = new HashSet<int> { 0 };
        List<int> wave = [0];
        for (var depth = 0; wave.Count > 0; depth++)
        {
            List<int> following = [];
            foreach (var id in wave)
            {
                var row = castlecore_conf.GetValueOrDefault(id);
                if (row.GetVal("type", 0) is 4 or 5) continue;
                var next = nextLevelIds.GetValueOrDefault(id);
                if (next is not null) following.AddRange(next.Where(seen.Add));
                if (id != 0) found.Add((id, depth, next is not null || IsOnlyNext(row), ZUserData.instance?.GetPVELevelStars(id) ?? 0));
            }
            wave = following;
        }
        _pveLevelInfos = [.. found.OrderBy(level => level.Stars).ThenByDescending(level => level.MainLine).ThenBy(level => level.Depth)];

        static bool IsOnlyNext(Hashtable? row)
        {
            var last = row.GetVal("lastid", 0);
            return row is not null && castlecore_conf.ContainsKey(last) && nextLevelIds.GetValueOrDefault(last)?.Count == 1;
        }
    }

    /// <summary>The prizes of a level. Levels beyond the table have those of its highest.</summary>
    public static Hashtable GetCastleChallengePrize(int level) =>
        CASTLE_CHALLENGE_PRIZE.GetValueOrDefault(level) ?? CASTLE_CHALLENGE_PRIZE.MaxBy(row => row.Key).Value;

    public static (float Param, float Top, float Bottom) GetPveLvYaZhi(int skillLevel, int quality)
    {
        if (!_PVE_LV_YAZHI_CATCH.TryGetValue(quality, out var known)) known = _PVE_LV_YAZHI_CATCH[quality] = [];
        if (known.TryGetValue(skillLevel, out var rates)) return rates;
        var row = pve_lv_yazhi.With("quality", quality)
            .FirstOrDefault(row => row.GetVal("level_start", 0) <= skillLevel && skillLevel <= row.GetVal("level_end", 0))
            ?? throw new KeyNotFoundException($"压制系数不存在, skillLv:{skillLevel}, skillQuality:{quality}");
        return known[skillLevel] = (row.GetVal("param", 0f), row.GetVal("top", 0f), row.GetVal("bottom", 0f));
    }

    public static int[]? GetSpecialCardPrizeById(int skillId, bool isNull = false)
    {
        if (PVE_SETTING_SPECIAL_CARD_PRIZE.Count == 0)
        {
            foreach (var entry in new Parameter(gameConfig, "pve_special_card_prize").Entries<int>('|')) PVE_SETTING_SPECIAL_CARD_PRIZE[entry[0]] = entry;
        }
        return PVE_SETTING_SPECIAL_CARD_PRIZE.GetValueOrDefault(skillId) ?? (isNull ? null : throw new KeyNotFoundException("获取目标特殊卡有问题 " + skillId));
    }

    /// <summary>A level of the hero challenge, or null.</summary>
    public static Hashtable? GetChallengeLevelConfig(int id) =>
        smallChallengeConfig.GetValueOrDefault(id) ?? Missing("challenge_levels表中不存在该ID，错误的关卡ID：" + id);

    /// <summary>Whether the item lets the player choose a card.</summary>
    public static bool IsChooseCard(int itemId) => choose_card_conf.ContainsKey(itemId);

    /// <summary>What such a card can become, joined by |.</summary>
    public static string GetChooseCardItems(int itemId) => choose_card_conf[itemId].GetVal("items", "")!;
}
