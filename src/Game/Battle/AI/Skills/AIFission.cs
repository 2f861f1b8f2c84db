namespace Keepfall.Game;

/// <summary>Spends fission energy to bring the skills of a target combo onto the panel, one after the other.</summary>
public sealed class AIFission : AIPart
{
    int[]? combo;

    [RunTime] public int fissionCount { get; private set; }

    ComboController comboController => field ??= Object.GetOrAdd<ComboController>();

    /// <summary>Swaps a panel skill for another and pays for it. A refused swap costs nothing.</summary>
    public static bool TryFission(NFRole hero, int fromId, int toId)
    {
        if (!hero.FissionSkill(fromId, toId, constraint: false, 0, 0)) return false;
        hero.fissionEnergy -= GamePara.fissionEnergy;
        return true;
    }

    /// <summary>No skill is barred and no slot is sealed.</summary>
    public bool IsNotBan() =>
        !aiRole.skillInfos.Exists(static skill => skill.banMarge) && aiRole.GetStatusP<string>(NFUnit.StatusType.SEALSKILL).IsNullOrEmpty();

    public void StopFission() => StopAI();

    /// <summary>The panel skill to give up for a combo; null when the combo needs all of them.</summary>
    public NFSkillInfo? GetReplaceSkillWhenHasCombo(int[] combo)
    {
        if (fissionCount == 0 && aiData.Buttons.LastOrDefault() is { } opener && SkillTypeCollection.Is(opener.id, "replace")) return opener;
        var candidates = aiData.Buttons.Where(skill => !combo.Contains(skill.id)).ToList();
        var hasRoom = combo.Length < 3 || combo.Length == 3 && combo.Contains(aiData.LegendSkillID);
        if (candidates.Count > 1
            && hasRoom && SkillTypeCollection.Known("keep").Select(aiData.OnPanel).OfType<NFSkillInfo>().FirstOrDefault(candidates.Contains) is { } kept)
            candidates.Remove(kept);
        return NFAITool.DrawAny(candidates.Where(skill => aiData.OriginalSkillIDs.Contains(skill.id))) ?? candidates.MaxBy(AISkillTool.GetLeftCD);
    }

    protected override void Begin()
    {
        combo = comboController.GetRandomFissionCombo();
        Every(10, Decide);
    }

    void Decide()
    {
        if (combo is null || Get<AIResponsePlayerSkills>()?.CanFission() == false || !IsNotBan()) return;
        if (FirstMissing() == 0 && comboController.CanFission) combo = comboController.GetRandomFissionCombo();
        if (aiRole.fissionEnergy >= GamePara.fissionEnergy && FirstMissing() is not 0 and var wanted) FissionWhenHasCombo(wanted);
    }

    /// <summary>0 when the whole combo is on the panel.</summary>
    int FirstMissing()
    {
        foreach (var id in combo ?? [])
            if (aiData.OnPanel(id) is null) return id;
        return 0;
    }

    void FissionWhenHasCombo(int wanted)
    {
        if (GetReplaceSkillWhenHasCombo(combo!) is not { } old || !TryFission(aiRole, old.id, wanted))
        {
            // The combo doesn't fit the panel, or its skill has been taken from the hero.
            combo = comboController.GetRandomFissionCombo();
            return;
        }
        fissionCount++;
        if (aiData.OriginalSkillIDs.Contains(old.id)) comboController.DeleteUselessCombo(old.id);
        Get<AIWeight>()?.CalculateWeightAfterFission(old.id, wanted);
        if (!New1v1AI.showDebug) return;
        Log.Info($"技能 {old.name} 已被替换");
        Log.Info($"技能 {aiData.OnPanel(wanted)!.name}已被裂变");
    }
}
