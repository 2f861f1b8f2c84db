using System.Collections;

namespace Keepfall.Game;

/// <summary>Base of scripts that show by an enemy's rig which skills it has. Once shown, a skill stays.</summary>
public abstract class SkillLook : StageEnemyScript
{
    readonly HashSet<int> hsSkills = [];

    protected override void Begin() => Act(Look());

    protected bool Has(int skill) => hsSkills.Contains(skill);

    protected abstract void ShowSkills();

    IEnumerator Look()
    {
        yield return null;
        hsSkills.UnionWith(unit.GetDefP<List<int>>(StageValues.Skills, []) ?? []);
        ShowSkills();
    }
}
