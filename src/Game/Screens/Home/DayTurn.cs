using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>
/// Notices when a day, a war, an activity or a season ends, loads what is new, and draws the open screen anew. It is in the home scene and not on a
/// screen, because any screen may be open then.
/// </summary>
public sealed class DayTurn : Component
{
    static readonly WaitSeconds second = new(1);

    static readonly Round day = new(static () => GamePara.GetServerTime().Date.Ticks, LoadDay);

    static readonly Round[] rounds =
    [
        day,
        new(static () => GamePara.UnionWarLatelyFlushDateTime().Ticks, LoadWar),
        new(WhatIsOpen),
        new(static () => GamePara.GetCurrentWarMakeSeasonNum(), SeasonTurn.FlushWarMakeSeason, static () => Player.GetUser().GetVal("warmake_seasonid", 0)),
        new(static () => GamePara.GetCurrentSeasonNum(), SeasonTurn.FlushSeason, static () => Player.GetUser().GetVal("seasonid", 0)),
    ];

    /// <summary>What was on when it was last looked at. It outlives the scene: what ends during a fight shows afterwards.</summary>
    [OfPlayer] static readonly Dictionary<Round, long> seen = [];

    [OfPlayer] static readonly Dictionary<Round, Routine> turning = [];

    [OfPlayer] static Routine? renewal;

    /// <summary>The player's data is about to be loaded, for this day.</summary>
    public static void Begin() => seen[day] = day.Now();

    protected override void OnStart()
    {
        // After a fight it is tried again to settle a season.
        foreach (var round in rounds)
            if (round.Last is not null) seen.Remove(round);
        StartRoutine(Watch());
    }

    static IEnumerator Watch()
    {
        while (true)
        {
            if (ZUserData.instance?.userInfo is not null) Array.ForEach(rounds, Check);
            yield return second;
        }
    }

    static void Check(Round round)
    {
        if (turning.GetValueOrDefault(round) is { Running: true }) return;
        var now = round.Now();
        var before = seen.TryGetValue(round, out var known) ? known : round.Last?.Invoke() ?? now;
        seen[round] = now;
        if (now != before) turning[round] = Ui.StartRoutine(Turn(round));
    }

    static IEnumerator Turn(Round round)
    {
        yield return round.Reload?.Invoke();
        // Several may end at midnight.
        if (renewal is not { Running: true }) renewal = Ui.StartRoutine(Renew());
    }

    static IEnumerator Renew()
    {
        do yield return new FreeMoment(ByItself.Renewal);
        while (TextInput.User is not null);
        foreach (var dialog in Ui.SCanvas.Object.Children)
            if (dialog.Active) dialog.Get<IRenewed>()?.Renew();
        // Where the player gets ready for another screen, nothing ends, and he may be in the middle of it.
        if (ZWidgetBase.current is { } screen && screen.Name == ZWidgetBase.openedFor) screen.Open();
    }

    static IEnumerator LoadDay()
    {
        Player.FlushLoginTime();
        Player.ClearExploreTiLi();
        // Old letters are gone.
        Player.isNeedFlushMail = true;
        Player.FlushTasksOfSystems();
        Player.FlushMissionTaskData(mask: false);
        QelRequest[] requests =
        [
            Player.FlushUserInfo(),
            Player.FlushAwardStatus(),
            Player.FlushShopAllFormations(),
            Player.FlushDiscountGiftBagDatas(mask: false),
            Player.FlushRightsAndInterestsData(mask: false),
            Player.FlushOneYuanTopUp(mask: false),
            Player.FlushSignData(mask: false),
            Player.RequestHallofFameDataCurrentSeason(),
            Player.FlushCoinChallengeData(mask: false),
            Player.FlushAllTrophys(),
            Player.FlushDoubleBossData(),
            Player.FlushBigMapDatas(mask: false),
            Player.FlushLotteryTaskServerData(),
            Player.FlushActiveActivity(mask: false),
        ];
        yield return LoadWar();
        foreach (var request in requests) yield return request;
        JRedPointTools.UpDateEveryDayRedPoint();
        JRedPointTools.FlushRedPoint();
    }

    static IEnumerator LoadWar()
    {
        if (Player.GetIsJoinUnion()) yield return Player.FlushUnionWarInfo(mask: false);
    }

    /// <summary>A bit for each activity and mode that is on.</summary>
    static long WhatIsOpen()
    {
        var bits = 0L;
        foreach (var activity in GamePara.activityDataDictionary.Values) Add(GamePara.CheckActivityTypeOpen(activity.activityType, activity));
        Add(GamePara.JudgeDuelTime());
        Add(GamePara.JudgeCoinChallengeTime());
        Add(GamePara.CheckJbsActiveOpen() && GamePara.IsJbsStartTime());
        return bits;

        void Add(bool isOpen) => bits = bits << 1 | (isOpen ? 1L : 0);
    }
}
