/*
 * Mirrors the guild's record, members, achievements, applications and war data from the server. A
 * full fetch runs as a chain of loads whose answers mostly go through the Set methods, while
 * single changes are written into the tables already held. Losing the guild sends null through the
 * same setters. Whatever changes members or positions has to run CountDeputies afterwards, since
 * the count is kept apart in GamePara.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's guild.</summary>
public sealed partial class ZUserData
{
    const int Leader = 0, Deputy = 1, Member = 2;

    /// <summary>The guild's record; empty when the player is in none.</summary>
    public Hashtable unionFormation { get; private set; } = [];

    public Dictionary<int, Hashtable> unionMembers { get; private set; } = [];

    public Hashtable unionWarInfo { get; private set; } = [];

    /// <summary>By "achieve_id".</summary>
    public Dictionary<int, Hashtable> unionAchievements { get; private set; } = [];

    /// <summary>Who asks to join, by user id.</summary>
    public Dictionary<int, Hashtable> unionApplyData { get; private set; } = [];

    /// <summary>The guild's chat as the server sent it.</summary>
    public readonly List<Hashtable> messageData = [];

    public bool GetIsJoinUnion() => unionFormation.Count > 0;

    public void FlushUnionFormation(Action? then = null) => Load("GetUnionFormation", SetUnionFormation, then, mask: true);

    /// <summary>Fetches all about the guild; without one there is nothing more to do.</summary>
    public void FlushAllUnionFormation(Action? then = null) => FlushUnionFormation(() =>
    {
        // Without a guild, the callback isn't run, because it is handed only to the last load of
        // the chain.
        if (!GetIsJoinUnion()) return;
        Load("EnterClanWar", data => unionWarInfo = data as Hashtable ?? [], LoadAchievements, mask: true);

        void LoadAchievements() => Load("GetGuildAchieve", SetUnionAchievements, LoadApplies, mask: true);

        void LoadApplies() => Load("GetAllApplyers", SetUnionApplies, then, mask: true);
    });

    /// <summary>The player is in no guild any more.</summary>
    public void UserNotHaveUnion()
    {
        // Null becomes an empty record, so GetIsJoinUnion turns false, and the setters also bring
        // the deputy count and the red dots up to date.
        SetUnionFormation(null);
        unionWarInfo = [];
        SetUnionAchievements(null);
        SetUnionApplies(null);
        messageData.Clear();
        WCUnionMessage.MESSAGES.Clear();
    }

    /// <summary>A member got another position; there is only one leader.</summary>
    public void SetUnionMemberPosition(Hashtable change)
    {
        if (!unionMembers.TryGetValue(change.GetVal("memberid", 0), out var member)) return;
        var position = change.GetVal("position", Member);
        // Old leaders step down first. If 7 leads and 9 is promoted, 7 gets 2 and then 9 gets 0;
        // the other way round, 9 would be demoted as well.
        if (position == Leader)
            foreach (var leader in unionMembers.Values.Where(other => PositionOf(other) == Leader)) leader["position"] = Member;
        member["position"] = position;
        CountDeputies();
        NewUnionWidget.Flush(ShowUnionPanel.NewUnionMemberPanel);
    }

    /// <summary>The guild came further in an achievement.</summary>
    public void FlushUnionAchieveTask(Hashtable achievement)
    {
        // Without this check, writing "exp" and "level" into the empty record would give it two
        // entries and make GetIsJoinUnion true.
        if (!GetIsJoinUnion()) return;
        (unionFormation["exp"], unionFormation["level"]) = (achievement["exp"], achievement["level"]);
        unionAchievements[achievement.GetVal("achieve_id", 0)] = achievement;
        NewUnionWidget.Flush(ShowUnionPanel.NewUnionAchievePanel);
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.公国成就红点);
    }

    /// <summary>Somebody asks to join, or no longer does.</summary>
    public void FlushApplyData(Hashtable apply)
    {
        const int Asks = 1, Settled = 2, AllSettled = 3;
        var sender = apply.GetVal("userid", 0);
        // Any other status, also a missing one that is read as 0, leaves the applications as they
        // are, but the red dot is still checked.
        switch (apply.GetVal("status", 0))
        {
            case Asks: unionApplyData[sender] = apply; break;
            case Settled: unionApplyData.Remove(sender); break;
            case AllSettled: unionApplyData.Clear(); break;
        }
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.公国成员加入红点);
    }

    /// <summary>
    /// A record without a position counts as an ordinary member.
    /// </summary>
    static int PositionOf(Hashtable member) => member.GetVal("position", Member);

    void SetUnionFormation(object? record)
    {
        unionFormation = record as Hashtable ?? [];
        // The members come out of the new record, so that has to be set first.
        unionMembers = ById(unionFormation["members"], "id");
        CountDeputies();
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.未加入公国红点);
    }

    void SetUnionAchievements(object? answer)
    {
        unionAchievements = ById((answer as Hashtable)?["guild_achieve"], "achieve_id");
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.公国成就红点);
    }

    void SetUnionApplies(object? answer)
    {
        unionApplyData = ById(answer, "userid");
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.公国成员加入红点);
    }

    void CountDeputies() => GamePara.union2rdNumber = unionMembers.Values.Count(member => PositionOf(member) == Deputy);
}
