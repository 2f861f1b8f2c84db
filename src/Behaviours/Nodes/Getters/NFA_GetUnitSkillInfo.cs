/*
 * Looks up data about the skill whose id a unit's record keeps in its info under "depend". Run
 * fetches the record and that id once, then writes the single output that skillInfoType selects. A
 * case whose guard fails writes nothing, so its variable keeps its earlier value; the cooldown
 * case has no guard and writes at each run.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Reads data of the skill that a unit belongs to, or lists the unit's skills that are cooling down.</summary>
public sealed class NFA_GetUnitSkillInfo : NFInstantAction
{
    public enum SkillInfoType { 生成单位技能类型, 生成单位技能ID, 生成单位冷却中技能信息, 生成单位技能类型_投掷法术召唤物 }

    [NFReads<NFUnitInfo>(Needed = true)] public string? checkUnitName;

    /// <summary>Chooses which of the four outputs below is written; they are in the same order.</summary>
    [NFParam] public SkillInfoType skillInfoType;
    [NFWrites<int>] public string? skillCategory, skillID;
    [NFWrites<List<NFSkillInfo>>] public string? skillInfos;
    [NFWrites<List<int>>] public string? fightCategory;

    protected override void Run(object? arg)
    {
        var record = Read<NFUnitInfo>(checkUnitName);
        var skill = record?.info?.GetVal("depend", 0) ?? 0;
        switch (skillInfoType)
        {
            case SkillInfoType.生成单位技能类型 when Row() is { } row:
                Write(skillCategory, row.GetVal("category", -1));
                break;
            case SkillInfoType.生成单位技能ID when record is not null:
                Write(skillID, skill);
                break;
            case SkillInfoType.生成单位冷却中技能信息:
                // nowCdTime is compared with the fixed-update clock as a point in time, and a
                // skill whose time equals now still counts. Without a record or a live unit the
                // result is an empty list.
                Write(skillInfos, record?.unit.Live()?.skillInfos.FindAll(static known => known.nowCdTime >= QelFixedUpdateManager.time) ?? []);
                break;
            case SkillInfoType.生成单位技能类型_投掷法术召唤物 when Row() is { } row:
                // The text "3|x|5|3" becomes [3, 5]: pieces that are not whole numbers are skipped
                // and repeats are dropped.
                Write(fightCategory, Numbers(row.GetVal("fightcategory", "")).Distinct().ToList());
                break;
        }

        // Null without a record or a config row, which fails the guards of the cases that call it.
        Hashtable? Row() => record is null ? null : GamePara.GetSkillConfig(skill, canNull: true);
    }

    static IEnumerable<int> Numbers(string text)
    {
        foreach (var piece in text.Split('|'))
            if (int.TryParse(piece, out var number)) yield return number;
    }
}
