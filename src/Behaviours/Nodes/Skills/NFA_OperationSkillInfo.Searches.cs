using System.Collections;

namespace Keepfall.Game;

/// <summary>The operations that look through a unit's skills.</summary>
public sealed partial class NFA_OperationSkillInfo
{
    /// <summary>Only the first candidates can be drawn, as many as the skill bar has slots.</summary>
    const int DrawnSlots = 4;

    const int TopQuality = 4;

    static List<int> FightCategories(Hashtable row) => [.. ZMethodTool.Split(row.GetVal("fightcategory", "0"), '|', 0)];

    static IEnumerable<int> SkillIds(NFUnit owner) => owner.skillInfos.Select(skill => skill.id).Where(skillId => skillId != 0).Distinct();

    /// <summary>The skill's copy number <see cref="Slot"/>, else its first copy.</summary>
    NFSkillInfo? Find(NFUnit? owner, string? idFormula)
    {
        var skillId = Whole(idFormula);
        return owner?.skillInfos.Find(skill => skill.id == skillId && skill.skillAddIndex == Slot) ?? owner?.skillInfos.Find(skill => skill.id == skillId);
    }

    NFSkillInfo? CheckedSkill() => StandingUnitAt(checkUnit)?.GetSkillInfo(Whole(checkID), Slot);

    int PositionIn(NFUnit owner) => Find(owner, checkID) is { } skill ? owner.GetSkillInfoIndex(skill) : -1;

    List<int> IdsCosting(int least) => [.. SkillIds(UnitAt(checkUnit)!).Where(skillId => GamePara.GetSkillConfig(skillId).GetVal("cost", 0) >= least)];

    List<int> IdsOfFightCategories(List<int> wanted)
    {
        var owner = UnitAt(checkUnit);
        // The scan of the unit's own skills stops at the first one to leave out; the scan of all skills passes over it.
        var candidates = !fromAllSkill ? SkillIds(owner!).TakeWhile(Counts)
            : owner is NFRole { templateId: var hero } && int.TryParse(hero, out var heroId)
                ? GamePara.nfskill.Keys.Select(int.Parse).Where(skillId => GamePara.GetRoleIDBySkillID(skillId).Contains(heroId) && Counts(skillId))
                : [];
        return [.. candidates.Where(skillId => FightCategories(GamePara.GetSkillConfig(skillId)!).Exists(wanted.Contains))];

        bool Counts(int skillId) => GamePara.GetSkillConfig(skillId).GetVal("category", 0) switch { 3 => !ignoreNormalSkill, 4 => !ignoreBigSkill, _ => true };
    }

    /// <summary>Draws a skill slot by weight. The clients draw differently: sync the result before acting on it.</summary>
    int DrawPosition(NFUnit owner)
    {
        var weights = ListOr<float>(inWeights, [1]);
        while (weights.Count <= TopQuality) weights.Add(weights[0]);
        var candidates = ListOr<int>(inSelectSkillIndexs, [0, 1, 2, 3]);

        var draw = RandomRange(0, candidates.Sum(WeightAt));
        var sum = 0f;
        return candidates.Take(DrawnSlots).FirstOrDefault(position => (sum += WeightAt(position)) > draw);

        float WeightAt(int position) =>
            owner.skillInfos.ElementAtOrDefault(position) is { id: not 0 } skill ? weights[Math.Clamp(skill.quality, 0, TopQuality)] : 0;
    }

    List<T> ListOr<T>(string? key, List<T> fallback) => !key.IsNullOrEmpty() && tree.GetDefP<List<T>>(key, null) is [_, ..] given ? given : fallback;
}
