namespace Keepfall.Game;

/// <summary>Whether activities and timed modes are open now.</summary>
public static partial class GamePara
{
    /// <summary>The first activity of that system; an empty record when there is none.</summary>
    public static ActivityData GetActivityDataBySystemType(SystemType systemType) =>
        activityDataDictionary.Values.FirstOrDefault(activity => activity.systemType == systemType);

    /// <summary>Whether the server has the activity on, its system is unlocked and its time has come.</summary>
    public static bool JudgeActivityOpenByActivitySystemType(SystemType systemType)
    {
        if (ZUserData.instance is not { } player || player.ActivityIsOff(systemType) || !player.SystemIsUnlock(systemType)) return false;
        var (activity, now) = (GetActivityDataBySystemType(systemType), GetServerTime());
        return activity.showTime < now && now < activity.endTime;
    }

    public static bool JudgeDuelTime() => _duelOpenTime.Any(JExtensioon.CurrentTimeInTimeSpan);

    public static bool JudgeCoinChallengeTime() => _coinChallengeOpenArea is [_, _, ..] span && span.CurrentTimeInTimeSpan();
}
