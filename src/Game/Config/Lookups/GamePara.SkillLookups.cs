using System.Collections;

namespace Keepfall.Game;

/// <summary>Skills: what unlocks them, who can use them, their levels and texts.</summary>
public static partial class GamePara
{
    // Values of "category": skills for heroes with the skill's type, and skills for every hero.
    const int TypeSkill = 2, CommonSkill = 5;

    /// <summary>The hero grade that unlocks a skill.</summary>
    public static Hashtable? GetUnLockSkillConfigByRoleLv(int skillId) => UnlockOf(zhangHaoLevelConfig, "unlockskill_ids", skillId);

    /// <summary>The rank step that unlocks it.</summary>
    public static Hashtable? GetUnLockSkillConfigByRank(int skillId) => UnlockOf(duanweiunlock, "skillids_ids", skillId);

    /// <summary>The map of the exploration that unlocks it.</summary>
    public static Hashtable? GetUnLockSkillConfigByPve(int skillId) => pveMapInfo.Values.FirstOrDefault(map => map.Lists("skillids", ',', skillId));

    /// <summary>The cost of a skill level.</summary>
    public static Hashtable? GetSkillLvConfig(int level, int quality, bool canNull = false) =>
        skilllvconfig.With("lv", level).With("quality", quality).FirstOrDefault()
        ?? (canNull ? null : throw new KeyNotFoundException($"缺少技能升级的信息level:{level}, quality:{quality}"));

    /// <summary>The level to show. For a skill that the player doesn't have yet, that is its first one.</summary>
    public static int GetShowSkillLv(int lv, int quality) => lv != 0 ? lv : qualityToInitLv[quality];

    public static string GetSkillType(int typeId)
    {
        if (typeDic.Count == 0)
        {
            foreach (var (id, name) in TextsById("skilltype")) typeDic[int.Parse(id)] = name;
            if (typeDic.Count == 0) Log.Error("技能类别数据为空");
        }
        return typeDic[typeId];
    }

    public static string? GetSkillTipById(string id)
    {
        if (SKILL_TIP_INFO_DIC.Count == 0)
            foreach (var (skill, tip) in TextsById("skillTip")) SKILL_TIP_INFO_DIC[skill] = tip;
        return SKILL_TIP_INFO_DIC.GetValueOrDefault(id);
    }

    /// <summary>The item that shows "any fragment" of the skill's quality.</summary>
    public static int GetSkillSynthesisQualityItemId(int skillId) => synthesisSkillQualityItemIds[Quality(GetSkillConfig(skillId))];

    /// <summary>The heroes who can use a skill; empty for a skill that every hero can use.</summary>
    public static int[] GetRoleIDBySkillID(int skillID)
    {
        var skill = nfskill?.GetValueOrDefault(skillID.ToString());
        if (skill.GetVal("roleid", 0) is not 0 and var owner) return [owner];
        if (skill.GetVal("category", 0) != TypeSkill) return defaultIntArray;
        var type = skill.GetVal("type", 0);
        return [.. from hero in nfrole where hero.Value.Lists("skilltype", ',', type) select int.Parse(hero.Key)];
    }

    /// <summary>Whether a hero can use a skill.</summary>
    public static bool CheckSkillBelone(int skillId, int roleId)
    {
        var skill = GetSkillConfig(skillId);
        if (skill.GetVal("category", 0) == CommonSkill) return true;
        return skill.GetVal("type", 0) is not 0 and var type ? GetHeroConfig(roleId)!.Lists("skilltype", ',', type) : skill.GetVal("roleid", 0) == roleId;
    }

    /// <summary>The lines of a skill's details.</summary>
    public static List<Hashtable> GetAttributeDatas(int skillId) => uiinfo02.Values.With("skillid", skillId).InOrder();

    /// <summary>The lines that depend on another one.</summary>
    public static List<Hashtable> GetAttributeDatas02(int attributeId) => uiinfodepend.Values.With("dependid", attributeId).InOrder();

    static Hashtable? UnlockOf(Dictionary<int, Hashtable> steps, string column, int skillId) =>
        steps.Values.FirstOrDefault(step => (step[column] as int[]).ConstainsSimple(skillId));

    /// <summary>Reads texts such as 1,箭术|2,法术.</summary>
    static IEnumerable<(string Id, string Text)> TextsById(string parameter) =>
        from entry in (new Parameter(gameConfig, parameter).Text ?? "").Split('|')
        let pieces = entry.Split(',')
        where pieces.Length > 1
        select (pieces[0], pieces[1]);
}
