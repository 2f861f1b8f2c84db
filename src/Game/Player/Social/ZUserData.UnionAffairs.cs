/*
 * Keeps the guild's achievements and join applications in two dictionaries, each filled as a whole
 * by a load and then adjusted by single messages and by the player's own claims and refusals. A
 * message is ignored while its dictionary has nothing to build on, so the load must come first. A
 * claimed prize is remembered per player, apart from the guild's status, and is applied again
 * whenever an achievement is stored. Changes end with a check of the matching red dot.
 */
using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The achievements of the guild, and the applications to join it.</summary>
public sealed partial class ZUserData
{
    Dictionary<int, Hashtable> _unionAchievementDatas = [], _unionApplyData = [];
    /// <summary>
    /// These tell an empty answer from no answer yet: a loaded guild may have no applications, and
    /// only the flag shows that.
    /// </summary>
    bool _IsInitUnionAchievement, _isInitUnionApplyData;

    /// <summary>The achievements whose prize this player has claimed.</summary>
    public List<int> userCompleteUnionAchievement { get; private set; } = [];

    /// <summary>By "achieve_id".</summary>
    public Dictionary<int, Hashtable>? GetUnionAchievementData(bool canNull = false) => Gated(_unionAchievementDatas, _IsInitUnionAchievement, canNull);

    public QelRequest GetUnionAchieve(Action? callback = null, bool mask = true) =>
        Load("GetGuildAchieve", data => _SetUnionAchieveData(RecordOrNone(data)), callback, mask);

    /// <summary>Handles the guild's progress in an achievement.</summary>
    public void FlushUnionAchieveTask(Hashtable data)
    {
        if (_unionAchievementDatas.Count == 0) return;
        // In each pair the target column comes first. The guild's experience and level arrive with
        // the achievement, so they are updated here without reloading the guild.
        CopyColumns(_unionFormation, data, ("exp", "exp"), ("level", "level"));
        // The message itself replaces the stored row, so columns that it lacks are lost.
        AddUnionAchievement(data);
        NewUnionWidget.Flush(ShowUnionPanel.NewUnionAchievePanel);
        CheckDot(公国成就红点);
    }

    public QelRequest GetUnionAchievementReward(int achievementId, Action? action = null) => Claim("GetGuildAchievePrize", [achievementId], null, () =>
    {
        // The id is kept besides the row's status, because a later progress message replaces the
        // row and AddUnionAchievement needs the id to mark it as taken again.
        userCompleteUnionAchievement.Add(achievementId);
        _unionAchievementDatas.GetValueOrDefault(achievementId)?["status"] = Taken;
        action?.Invoke();
        CheckDot(公国成就红点);
    });

    public bool GetUnionAchievementRedPoint() => GetIsJoinUnion() && _unionAchievementDatas.Values.Any(IsClaimable);

    /// <summary>By "userid".</summary>
    public Dictionary<int, Hashtable>? GetUnionApplyData(bool canNull = false) => Gated(_unionApplyData, _isInitUnionApplyData, canNull);

    public QelRequest GetUnionAllApply(Action? callback = null, bool mask = true) => Load("GetAllApplyers", _SetUnionAllApplyData, callback, mask);

    /// <summary>Handles a new, settled or withdrawn application.</summary>
    public void FlushApplyData(Hashtable data)
    {
        const int Asks = 1, Settled = 2, AllSettled = 3;
        if (!_isInitUnionApplyData) return;
        var sender = data.GetVal("userid", 0);
        switch (data.GetVal("status", 0))
        {
            // A repeated application from the same player keeps the first row. A status other than
            // these three changes nothing.
            case Asks: _unionApplyData.TryAdd(sender, data); break;
            case Settled: _unionApplyData.Remove(sender); break;
            case AllSettled: _unionApplyData.Clear(); break;
        }
        CheckDot(公国成员加入红点);
    }

    public void RefuseUnionApply(int id, Action? action = null) => _RefuseUnionApply([id], action);

    /// <summary>
    /// With no applications nothing is sent and the action runs at once, so the caller can continue
    /// either way. Otherwise the keys are copied, as the dictionary can change before the answer.
    /// </summary>
    public void RefuseAllUnionApply(Action? action = null)
    {
        if (_unionApplyData.Count > 0) _RefuseUnionApply([.. _unionApplyData.Keys], action);
        else action?.Invoke();
    }

    /// <summary>Whether there are applications that this player may answer, as the leader or a deputy.</summary>
    public bool GetUnionApplyRedPoint() => GetIsJoinUnion() && _unionApplyData.Count > 0 && PositionOf(userUnionData ?? _unionFormation) != Member;

    void _RefuseUnionApply(List<int> ids, Action? action) => Send("RefuseNewJoinApply", [ids], action, mask: true, keep: _ =>
    {
        // Removes just the ids that were sent, so an application that came in meanwhile stays.
        foreach (var id in ids) _unionApplyData.Remove(id);
        CheckDot(公国成员加入红点);
    });

    void _SetUnionAchieveData(Hashtable? data)
    {
        var achievements = Rows(data?["guild_achieve"]);
        // Must be read before the achievements are added, because AddUnionAchievement consults it.
        // If the claimed ids are 2 and 4, a claimable achievement 4 is stored as taken and raises
        // no dot.
        userCompleteUnionAchievement = Ints(data, "user", ',');
        _unionAchievementDatas = [];
        achievements.ForEach(AddUnionAchievement);
        _IsInitUnionAchievement = true;
        CheckDot(公国成就红点);
    }

    /// <summary>Stores an achievement. Its "status" from the server is that of the guild, so prizes that this player has claimed are marked here.</summary>
    void AddUnionAchievement(Hashtable achievement)
    {
        var id = achievement.GetVal("achieve_id", 0);
        if (IsClaimable(achievement) && userCompleteUnionAchievement.Contains(id)) achievement["status"] = Taken;
        _unionAchievementDatas[id] = achievement;
    }

    void _SetUnionAllApplyData(object? data)
    {
        _unionApplyData = ById(data, "userid");
        // Set for a null answer too, as UserNotHaveUnion passes. From then on FlushApplyData
        // accepts messages.
        _isInitUnionApplyData = true;
        CheckDot(公国成员加入红点);
    }
}
