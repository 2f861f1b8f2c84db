using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The skills with which each hero fights. A formation has numbered lists under "skills", and the list for the tournament under "skills2".
/// A list has skill ids separated by commas, beginning with the legend slot. 0 is an empty slot.
/// </summary>
public sealed partial class ZUserData
{
    const string SetInUse = "current_use_skill_formation";

    List<Hashtable>? _formations;

    static bool InTournament => GamePara.widgetEntranceType == WidgetEntranceType.锦标赛;

    public List<Hashtable>? GetFormations(bool canNull = false) => Fetched(_formations, canNull);

    public Hashtable? GetCurrentFormation(bool canNull = false) => GetFormations(canNull) is null ? null : GetRoleFormation(CurrentFormationId);

    /// <param name="canNull">Returns null instead of throwing for a hero without a formation. The formations must be loaded.</param>
    public Hashtable? GetRoleFormation(int roleId, bool canNull = false) => GetFormations()!.GetData(roleId, "roleid")
        ?? (canNull ? null : throw new KeyNotFoundException($"未找到指定角色阵容:{roleId}   {HashtableTool.ToCompactJson(_formations)}"));

    public Hashtable? GetRoleSkillFormationData(int roleId) => GetRoleFormation(roleId, canNull: true).GetVal<Hashtable>("skills");

    public string? GetRoleUseSkillFormationId(int roleId) => InTournament ? "1" : GetRoleSkillFormationData(roleId).GetVal<string>(SetInUse);

    /// <summary>The hero's skill list in the current mode.</summary>
    public string? GetRoleSkillsData(int roleId) =>
        InTournament ? GetRoleFormation(roleId, canNull: true).GetVal<string>("skills2") : ListInUse(GetRoleSkillFormationData(roleId));

    public string? GetRoleFormationSkills(int roleId, string formationId) => GetRoleSkillFormationData(roleId).GetVal<string>(formationId);

    public string? GetCurrentRoleSkillsData() => GetRoleSkillsData(GetPlayedHero());

    public QelRequest FlushFormations(Action? callback = null) => Load("GetAllFormation", SetFormation, callback);

    public void SetFormation(object? reply)
    {
        _formations = Rows(reply);
        foreach (var formation in _formations)
            if (formation.GetVal("skills2", "") == "") formation["skills2"] = ListInUse(formation.GetVal<Hashtable>("skills"));
        _CheckSkillRedPoint();
    }

    /// <summary>Changes the hero's active skill list at once, and restores the old one if the server refuses.</summary>
    public QelRequest ChangeSkillFormationId(int roleId, string formationId)
    {
        var sets = Record(GetRoleFormation(roleId)!["skills"]);
        var before = sets[SetInUse];
        Use(formationId);
        return Masked(WhenFailed(Send("ChangeFormationId", [roleId, int.Parse(formationId)]), () => Use(before)));

        void Use(object? set)
        {
            sets[SetInUse] = set;
            _CheckSkillRedPoint();
        }
    }

    /// <param name="isJbsIndex">1 for the list of the tournament.</param>
    public QelRequest UpdateFormation(string selectIndex, string skillStr, int roleId, int isJbsIndex) =>
        Send("UpdateFormation", [int.Parse(selectIndex), skillStr, roleId, isJbsIndex]);

    /// <summary>Saves a skill list and reloads the formations, also after a refusal.</summary>
    public IEnumerator SaveSkill(string selectIndex, string skillStr, int roleId, int isJbsIndex, Action? action = null)
    {
        // With callbacks instead of yields the mask closes even if this routine is stopped.
        var saved = Masked(new QelRequest(nameof(SaveSkill)));
        WhenDone(UpdateFormation(selectIndex, skillStr, roleId, isJbsIndex), _ => WhenDone(FlushFormations(), code => saved.Complate(code, null)));
        yield return saved;
        NoviceES.Dispatch(NoviceES.E_Update_Skill_Formation);
        action?.Invoke();
    }

    static string? ListInUse(Hashtable? sets) => sets.GetVal<string>(sets.GetVal(SetInUse, ""));
}
