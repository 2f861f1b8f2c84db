using static Keepfall.Game.NFAIConstants;

namespace Keepfall.Game;

/// <summary>
/// A hero's skills as the computer player sees them. The panel is the legend skill and the three skill buttons; it is read from the hero
/// each time, so fissions and stolen cards need no refresh.
/// </summary>
public sealed class AIData : Component
{
    public const int PanelSize = 4;

    NFRole aiRole => field ??= Get<NFRole>()!;

    /// <summary>The panel's skills, without empty slots.</summary>
    public IEnumerable<NFSkillInfo> Panel => aiRole.skillInfos.Take(PanelSize).Where(IsCard);

    /// <summary>The panel without the legend skill: what a fission can give up.</summary>
    public IEnumerable<NFSkillInfo> Buttons => aiRole.skillInfos.Take(1..PanelSize);

    /// <summary>What a fission can bring in.</summary>
    public IEnumerable<NFSkillInfo> Reserve => aiRole.skillInfos.Skip(PanelSize).Where(IsCard);

    /// <summary>All but the normal attack, the ultimate and empty slots.</summary>
    public IEnumerable<NFSkillInfo> AllSkillInfos => aiRole.skillInfos.Where(IsCard);

    public NFSkillInfo? Legend => aiRole.skillInfos is [{ id: not 0 } first, ..] ? first : null;

    public int LegendSkillID => Legend?.id ?? 0;

    public int[] OriginalSkillIDs => field ??= ZMethodTool.Split(aiRole.baseInfo.GetVal("originalskills", ""), ',', 0);

    public IEnumerable<int> AllDamageSkillIDs => AllSkillInfos.Select(static skill => skill.id).Where(AISkillTool.IsDamage);

    public IEnumerable<int> AllActiveSkillIDs => SkillTypeCollection.activeReleaseSkillIDs.Where(Owns);

    public int CurrentSkillsCost => Buttons.Sum(static skill => skill.cost);

    // Panel skills of one kind, the most expensive first.
    public IEnumerable<NFSkillInfo> CurDefendSkillInfos => Dearest(static id => AISkillTool.GetParentType(id) == AISkillTool.DEFEND);
    public IEnumerable<NFSkillInfo> CurLineSingleArrowSkillInfos => Dearest(static id => AISkillTool.IsClassified(id, ARROW, LINE, QUICK, SINGLE));
    public IEnumerable<NFSkillInfo> CurServantSkillInfos => Dearest(static id => AISkillTool.IsClassified(id, SERVANT));
    public IEnumerable<NFSkillInfo> CurLineMultipleArrowSkillInfos => Dearest(static id => AISkillTool.IsClassified(id, ARROW, LINE, QUICK, MULTIPLE));

    public bool Owns(int skillId) => AllSkillInfos.Any(skill => skill.id == skillId);

    /// <summary>Null for an empty slot.</summary>
    public NFSkillInfo? CardAt(int slot) => slot < aiRole.skillInfos.Count && IsCard(aiRole.skillInfos[slot]) ? aiRole.skillInfos[slot] : null;

    /// <summary>Null for a skill that isn't on the panel.</summary>
    public NFSkillInfo? OnPanel(int skillId)
    {
        for (var slot = 0; slot < PanelSize && slot < aiRole.skillInfos.Count; slot++)
            if (aiRole.skillInfos[slot].id == skillId) return aiRole.skillInfos[slot];
        return null;
    }

    bool IsCard(NFSkillInfo skill) => skill.id is not (0 or SkillTypeCollection.EmptySlot) && skill.id != aiRole.attackSkillId && skill.id != aiRole.bigSkillId;

    IEnumerable<NFSkillInfo> Dearest(Func<int, bool> isOfKind) => Panel.Where(skill => isOfKind(skill.id)).OrderByDescending(static skill => skill.cost);
}
