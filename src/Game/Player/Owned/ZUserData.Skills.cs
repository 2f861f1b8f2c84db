using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's skills, with "skillid", "skilllv", "fragments" and "status"; and the wildcards that can be turned into fragments.</summary>
public sealed partial class ZUserData
{
    /// <summary>The "category" of a skill.</summary>
    const int ExclusiveSkill = 1, LegendSkill = 5;

    /// <summary>The "status" of an unlocked skill. Of other skills the player only has fragments.</summary>
    const int SkillUnlocked = 2;

    List<Hashtable>? margeInfo;
    Dictionary<int, int>? PurposeCarInfo;

    public List<int> unlockSkills { get; private set; } = [];

    /// <summary>Skill ids: all that the player has, those already shown as won, and the new ones since.</summary>
    public HashSet<int> hasSkills { get; } = [];
    public HashSet<int> showedSkills { get; } = [];
    public HashSet<int> newSkills { get; } = [];

    public bool hasNoLegendSkill { get; private set; } = true;

    public int margeInfoCount => margeInfo?.Count ?? 0;

    public List<Hashtable>? GetUserMargeInfos(bool canNull = false) => Fetched(margeInfo, canNull);

    /// <summary>The record of a skill, or null if the player doesn't have it. Exclusive skills of the hero grade get a new one.</summary>
    public Hashtable? GetUserMargeInfo(int skillId)
    {
        if (GetUserMargeInfos()!.GetData(skillId, "skillid") is { } held) return held;
        if (CategoryOf(skillId) != ExclusiveSkill || GamePara.GetUnLockSkillConfigByRoleLv(skillId) is not { } grade) return null;
        if (GetHeroGrade() < grade.GetVal("level", 0)) return null;
        return new() { ["fragments"] = 0, ["skillid"] = skillId, ["status"] = SkillUnlocked, ["skilllv"] = grade.GetVal("init_level", 0) };
    }

    public bool CheckSkillUnLock(int skillId) => unlockSkills.Contains(skillId);

    /// <summary>The player's legend skill, or -1.</summary>
    public int GetLegendSkillID() => GetUserMargeInfos()!.Find(static skill => CategoryOf(skill.GetVal("skillid", 0)) == LegendSkill).GetVal("skillid", -1);

    /// <summary>Loads the skills, then the exclusive cards. The request only fails if the first call does.</summary>
    public QelRequest FlushMargeInfos(Action? callback = null)
    {
        var both = new QelRequest(nameof(FlushMargeInfos));
        WhenDone(Load("GetUserMargeInfos", SetMargeInfos), code =>
        {
            if (code != 0) both.Complate(code, null);
            else FlushUserRoleSkill(Finish);
        });
        return both;

        void Finish()
        {
            both.Complate(0, null);
            callback?.Invoke();
        }
    }

    /// <param name="callback">Also runs after a failure.</param>
    public QelRequest FlushUserRoleSkill(Action? callback = null) => WhenDone(Load("GetUserRoleSkills", SetExclusiveSkillCard), _ => callback?.Invoke());

    public void SetMargeInfos(object? reply)
    {
        var (unlocked, skills) = (Numbers(Record(reply)["unlocks"]), Rows(Record(reply)["infos"]));
        unlockSkills = unlocked;
        margeInfo = skills;
    }

    /// <summary>Sets the fragments of exclusive skills to the number of cards of their hero grade.</summary>
    public void SetExclusiveSkillCard(object? reply)
    {
        var cards = ById(reply, "skillid");
        foreach (var skill in GetUserMargeInfos()!)
        {
            if (GamePara.GetUnLockSkillConfigByRoleLv(skill.GetVal("skillid", 0)) is not { } grade) continue;
            var card = GamePara.exclusiveSkillItemIdDic.GetValueOrDefault(grade.GetVal("level", 0));
            skill["fragments"] = cards.GetValueOrDefault(card).GetVal("fragments", 0);
        }
        SetShowedSkill(isInitShowed: false);
        _CheckSkillRedPoint();
    }

    /// <param name="isInitShowed">Marks all present skills as shown.</param>
    public void SetShowedSkill(bool isInitShowed)
    {
        var skills = GetUserMargeInfos()!;
        hasSkills.UnionWith(skills.Select(static skill => skill.GetVal("skillid", 0)));
        hasNoLegendSkill = !skills.Exists(static skill => skill.GetVal("status", 0) == SkillUnlocked && CategoryOf(skill.GetVal("skillid", 0)) == LegendSkill);
        if (isInitShowed) InitShowedSkillsAndCastles();
    }

    /// <summary>Marks all present skills as shown, so that only later ones count as new.</summary>
    public void InitShowedSkillsAndCastles() => showedSkills.UnionWith(hasSkills);

    /// <summary>Whether a prize is a skill that is won for the first time. For a castle part, also adds its default skin.</summary>
    public bool IsNewTool(int toolId)
    {
        if (toolId - Prize.SkillCards is >= 0 and <= 99999 and var skill) return !showedSkills.Contains(skill) && newSkills.Add(skill);
        if (Prize.GetTypeById(toolId) != PrizeType.plugin) return false;
        var skin = GamePara.GetCastlePartsDefaultSkinByCastleId(toolId);
        if (!HaveCastleItemSkin(skin)) castleItemSkins.Add(skin);
        return false;
    }

    public bool SkillIsCanUpGrade(int id)
    {
        if (!SystemIsUnlock(SystemType.技能升级) || GetUserMargeInfo(id) is not { } skill) return false;
        var level = skill.GetVal("skilllv", 0);
        if (level >= GamePara.maxSkillLv || level >= GetHeroGrade()) return false;
        return GamePara.GetSkillLvConfig(level, GamePara.GetSkillConfig(id).GetVal("quality", 0), canNull: true) is { } cost
            && skill.GetVal("fragments", 0) >= cost.GetVal("fragment", 0)
            && UserFieldEnough(UserDataFieldType.金币, cost.GetVal("coin", 0));
    }

    public bool GetHaveUpGradeSkillRedPoint() => PlayedSkills().Any(id => id != 0 && SkillIsCanUpGrade(id));

    /// <summary>Whether the played hero has an empty unlocked slot, and the player a skill for it.</summary>
    public bool GetInstallSkillRedPoint()
    {
        const int FirstMainSlot = 1, FirstOtherSlot = 4;
        if (PlayedSkills() is not [var legend, ..] deck) return false;
        if (!hasNoLegendSkill && legend == 0) return true;
        var grade = GamePara.GetUserLevel(GetHeroGrade(), canNull: true);
        var open = Enumerable.Range(FirstMainSlot, grade.GetVal("skill_pos", 0)).Concat(Enumerable.Range(FirstOtherSlot, grade.GetVal("slot", 0)));
        return open.Any(slot => deck.ElementAtOrDefault(slot) == 0) && margeInfo!.Exists(IsSpare);

        bool IsSpare(Hashtable skill)
        {
            var id = skill.GetVal("skillid", 0);
            return skill.GetVal("status", 0) == SkillUnlocked && !deck.Contains(id) && CategoryOf(id) switch
            {
                LegendSkill => false,
                ExclusiveSkill => GamePara.GetSkillConfig(id).GetVal("roleid", 0) == GetPlayedHero(),
                _ => true,
            };
        }
    }

    /// <summary>By wildcard, the number that the player has.</summary>
    public Dictionary<int, int>? GetPurposeCardInfo(bool canNull = false) => Fetched(PurposeCarInfo, canNull, "万能卡数据为空");

    public int GetPurposeCardCount(int id) => PurposeCarInfo?.GetValueOrDefault(id) ?? 0;

    public void SetPurposeCardCount(int id, int count) => PurposeCarInfo?[id] = count;

    public QelRequest FlushPurposeCardInfos(Action? callback = null) => Load("GetUserShiftCards", SetPurposeCardInfo, callback);

    public void SetPurposeCardInfo(object? reply) => PurposeCarInfo = CardCounts(reply);

    /// <summary>Turns wildcards into the same number of fragments.</summary>
    public QelRequest PurposeCardConversion(int item_id, int count, Action? callback = null) =>
        Masked(Send("ExchangeSkillWithCards", [item_id, count], callback), hiddenCycle: true);

    static int CategoryOf(int skillId) => GamePara.nfskill.GetValueOrDefault(skillId.ToString()).GetVal("category", 0);

    /// <summary>The skills of the played hero. Empty until all data for the red dots of skills is loaded.</summary>
    int[] PlayedSkills() =>
        userInfo is null || _roles is null || _formations is null || margeInfo is null ? [] : ZMethodTool.Split(GetCurrentRoleSkillsData(), ',', 0);
}
