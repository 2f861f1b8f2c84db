using System.Collections;

namespace Keepfall.Game;

/// <summary>The rules of the tournament, and the player's progress in it.</summary>
public sealed partial class ZUserData
{
    /// <summary>The key of a day's rules, in the server's answer and in a fight's setup.</summary>
    public const string RulesKey = "jsb_conf";

    /// <summary>The dates and rules.</summary>
    public Hashtable? TrophyConfig;

    public JBSBattleType CurrentJBSBattleType = JBSBattleType.正常战斗;

    /// <summary>The parameter of <see cref="CurrentJBSBattleType"/>: a factor, or the seconds between bombs.</summary>
    public float JbsParameter = 1;

    /// <summary>The tournament was unlocked, and the player hasn't opened its screen yet.</summary>
    public bool isFirstUnlockJbs;

    public Hashtable? TrophyData { get; private set; }

    public List<int> forb_skill_Ids { get; private set; } = [];
    public List<int> forb_hero_Ids { get; private set; } = [];

    /// <summary>The required skills, for the slots from 1 on.</summary>
    public List<int> must_skill_Ids { get; private set; } = [];

    /// <summary>The server's answer is null while no tournament is planned.</summary>
    public QelRequest FlushAllTrophys(Action? callback = null) => Load("InitTropyhGame", data =>
    {
        if (RecordOrNone(data) is { } record) SetTrophysData(record);
    }, callback);

    public void SetTrophysData(Hashtable data)
    {
        var rules = RecordOrNone(data[RulesKey]);
        TrophyData = RecordOrNone(data["user_jsb_data"]);
        TrophyConfig = rules;
        SetJBSBattleData();
        forb_skill_Ids = Ints(rules, "lock_skill", ',');
        must_skill_Ids = Ints(rules, "must_skills", ',');
        forb_hero_Ids = Ints(rules, "lock_role", ',');
    }

    public void SetJBSBattleData() => SetJBSBattleData(TrophyConfig);

    public void SetJBSBattleData(Hashtable? rules)
    {
        CurrentJBSBattleType = rules.GetVal("formatid", JBSBattleType.正常战斗);
        JbsParameter = rules.GetVal("canshu", 0f) is not 0 and var parameter ? parameter : 1;
    }

    /// <summary>The hero played in the tournament.</summary>
    public int JbsCurrentFormation() => GetUserField(UserDataFieldType.锦标赛出战英雄);

    public bool IsJbsForbSkill() => TournamentSkills(GetRoleFormation(JbsCurrentFormation())).Exists(forb_skill_Ids.Contains);

    public bool IsJbsForbRole() => forb_hero_Ids.Contains(JbsCurrentFormation());

    public void SetJbsRoleMustSkill() => SetJbsRoleMustSkill(JbsCurrentFormation());

    /// <summary>Puts the required skills into their slots and saves a change. A skill that the hero already has is swapped.</summary>
    public void SetJbsRoleMustSkill(int roleid)
    {
        if (must_skill_Ids.Count == 0 || GetRoleFormation(roleid, canNull: true) is not { } formation) return;
        var skills = TournamentSkills(formation);
        while (skills.Count <= must_skill_Ids.Count) skills.Add(0);
        foreach (var (i, required) in must_skill_Ids.Index())
        {
            if (skills.IndexOf(required) is >= 0 and var elsewhere) skills[elsewhere] = skills[i + 1];
            skills[i + 1] = required;
        }
        var text = skills.Join(',');
        if (text == formation.GetVal<string>("skills2")) return;
        formation["skills2"] = text;
        Send("UpdateFormation", [0, text, roleid, 1], mask: true);
    }

    /// <param name="callback">Runs after the user record was reloaded.</param>
    public QelRequest BuyJbsTicket(int count, Action? callback = null) => Send("BuyJobTickets", [count], () => FlushUserInfo(callback));

    /// <summary>The skill of each slot, or 0.</summary>
    static List<int> TournamentSkills(Hashtable? formation) => [.. Ids(formation, "skills2")];
}
