using System.Collections;

namespace Keepfall.Game;

/// <summary>Heroes: their grades, strength, portraits and exclusive skills.</summary>
public static partial class GamePara
{
    const string OtherHead = "3002";

    /// <summary>The portraits of heroes, and of castle defenders who look like them.</summary>
    static readonly Dictionary<string, string> portraits = new()
    {
        ["100001"] = "3001",
        ["100002"] = "3006",
        ["100003"] = "3007",
        ["100004"] = "3020",
        ["100005"] = "3002",
        ["100006"] = "3003",
        ["100007"] = "3008",
        ["100008"] = "3004",
        ["100009"] = "3005",
        ["100010"] = "3021",
        ["100011"] = "3022",
        ["100012"] = "3023",
        ["YP_CastleCore_Enemy_3"] = "3007",
        ["YP_CastleCore_Enemy_3_1"] = "3007",
        ["YP_CastleCore_Enemy_9"] = "3007",
        ["YP_CastleCore_Enemy_19"] = "3004",
    };

    /// <summary>By hero level, the factor on hit points and attack. Element 0 is a quality, not a factor.</summary>
    public static List<float> lvUpeValueRates = [];

    public static Hashtable? GetUserLevel(int lv, bool canNull = false) =>
        zhangHaoLevelConfig.GetValueOrDefault(lv) ?? (canNull ? null : throw new KeyNotFoundException("[ZHANG_HAO_LEVEL]缺少配置信息 lv = " + lv));

    /// <summary>Experience for the next level; -1 at the highest.</summary>
    public static int GetRoleNextLvExp(int roleLv)
    {
        if (zhangHaoLevelConfig is not null) return GetUserLevel(roleLv + 1, canNull: true).GetVal("upexp", -1);
        Log.Error("roleExp尚未初始化");
        return 0;
    }

    /// <summary>Experience for the next grade; 0 at the highest.</summary>
    public static int GetHeroUpGradeNeedExp(int grade) => GetUserLevel(grade + 1, canNull: true).GetVal("upexp", 0);

    public static int GetHeroUpGradeNeedDebris(int grade) => GetUserLevel(grade + 1, canNull: true).GetVal("need_fragments", 0);

    public static Hashtable? GetHeroConfig(int heroId, bool canNull = false) =>
        nfrole.GetValueOrDefault(heroId.ToString()) ?? (canNull ? null : throw new KeyNotFoundException("没有配置信息:" + heroId));

    public static List<Hashtable> GetHeroConfig() => nfrole.Values.Where(hero => hero.GetVal("roletype", 0) != 1).ToList();

    public static List<int> GetHeroIdAll() => nfrole.Values.With("roletype", 0).Select(hero => hero.GetVal("id", 0)).ToList();

    public static string GetHead(int roleId) => GetHead(roleId.ToString());

    public static string GetHead(string id) => portraits.GetValueOrDefault(id, OtherHead);

    /// <summary>The factor on hit points and attack. Levels beyond the list use its last factor.</summary>
    public static float UpRate(int level)
    {
        if (lvUpeValueRates.Count == 0) lvUpeValueRates = [.. new Parameter(gameConfig, "shengji").Entries<float>('|').FirstOrDefault([])];
        return lvUpeValueRates.Count == 0 ? 1 : lvUpeValueRates[Math.Min(level, lvUpeValueRates.Count - 1)];
    }

    public static int GetRoleHp(int level, int roleId) => (int)(UpRate(level) * GetHeroConfig(roleId).GetVal("hp", 0));

    public static int GetRoleATK(int level, int roleId) => (int)(UpRate(level) * GetHeroConfig(roleId).GetVal("attack", 0));

    /// <summary>The attack that the screens show. Grades beyond the list use its last number.</summary>
    public static int GetHeroAttack(int heroId, int grade)
    {
        var line = uiinfo02.Values.With("skillid", GetHeroConfig(heroId).GetVal("attackskill", 0)).With("index", 1).FirstOrDefault();
        var attacks = ZMethodTool.Split(line.GetVal<string>("value"), ',', 0);
        return attacks.Length == 0 ? 0 : attacks[Math.Clamp(grade, 1, attacks.Length) - 1];
    }

    public static Hashtable GetAwakenSkillData(int heroId) => nfbuff[GetHeroConfig(heroId).GetVal("passivebuff", "")];

    /// <summary>A hero's ultimate.</summary>
    public static Hashtable? GetKillSkillData(int heroId) => SkillsOf(heroId, category: 3).FirstOrDefault();

    /// <summary>The skills that only this hero has, in the order in which they are unlocked.</summary>
    public static List<Hashtable> GetExclusiveSkillData(int heroId) =>
        [.. SkillsOf(heroId, category: 1).Where(skill => !skill.GetVal("is_hide", false)).OrderBy(skill => skill.GetVal("unlock_level", 0))];

    static IEnumerable<Hashtable> SkillsOf(int heroId, int category) => nfskill.Values.With("roleid", heroId).With("category", category);
}
