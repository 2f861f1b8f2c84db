/*
 * Splits a hero's skill slots into usable and sealed ones and writes each group as ids, slot
 * indexes and a count. Run drops the ignored slots, groups the rest by the seal status and passes
 * both groups to Report. For a unit that is no hero it writes nothing.
 */
namespace Keepfall.Game;

/// <summary>Lists a hero's usable and sealed skill slots.</summary>
public sealed class NFA_RoleSkillState : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string listenRoleName = "";
    [NFReads<List<int>>] public string? ignoreSkillIndexList;

    /// <summary>Skill ids as texts.</summary>
    [NFWrites<List<string>>] public string? canUseSkills, cantUseSkills;

    [NFWrites<List<int>>] public string? canUseSkillIndexs, cantUseSkillIndexs;
    [NFWrites<int>] public string? canUseSkillLength, cantUseSkillLength;

    protected override void Run(object? arg)
    {
        if (UnitAt(listenRoleName) is not NFRole hero) return;
        var seal = hero.GetStatusP<string>(NFUnit.StatusType.SEALSKILL);
        // With the seal text "02", slots 0 and 2 are sealed. A group without slots comes out of
        // the lookup empty, so its outputs are still written.
        var slots = Enumerable.Range(0, hero.skillInfos.Count).Except(Read<List<int>>(ignoreSkillIndexList) ?? [])
            .ToLookup(slot => seal.Contains($"{slot}", StringComparison.Ordinal));
        Report(hero, [.. slots[false]], canUseSkills, canUseSkillIndexs, canUseSkillLength);
        Report(hero, [.. slots[true]], cantUseSkills, cantUseSkillIndexs, cantUseSkillLength);
    }

    void Report(NFRole hero, List<int> slots, string? idsKey, string? slotsKey, string? countKey)
    {
        Write(idsKey, slots.ConvertAll(slot => $"{hero.skillInfos[slot].id}"));
        Write(slotsKey, slots);
        Write(countKey, slots.Count);
    }
}
