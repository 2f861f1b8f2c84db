using System.Collections;

namespace Keepfall.Game;

/// <summary>What the player is in the arena and may do there, as flags by which panels show themselves.</summary>
public sealed partial class ArenaMatchWidget
{
    /// <summary>The column of an effect table that names its moment.</summary>
    const string MomentColumn = "动效类型";

    /// <summary>Seconds of a fight in which bets are taken.</summary>
    const double BettingInFight = 30;

    UserType EnterArenaType, CanPlaceABetType, HasMasterType, HasChallengerType, TalkTypeType, CanWatchType, CanParticipationType;
    Routine? checkCanPlaceABetTask;

    /// <summary>Raised with all flags when one has changed.</summary>
    public event QelEvent<UserType>? OnSetCurrentType;

    /// <summary>One flag of each line holds at a time, in an arena; outside only the first does.</summary>
    [Flags]
    public enum UserType
    {
        未进入 = 1, 观众 = 2, 擂主 = 4, 攻擂者 = 8,
        不可下注 = 16, 可下注 = 32,
        存在擂主 = 64, 不存在擂主 = 128,
        存在攻擂者 = 256, 不存在攻擂者 = 512,
        小聊天框 = 1024, 大聊天框 = 2048,
        可观战 = 4096, 不可观战 = 8192,
        可攻擂 = 16384, 不可攻擂 = 32768,
    }

    public UserType GetUserType() =>
        EnterArenaType | CanPlaceABetType | HasMasterType | HasChallengerType | TalkTypeType | CanWatchType | CanParticipationType;

    /// <summary>Tells the panels the flags, once none of them moves.</summary>
    public void UpdateUserType() => Announce(ref updateUserTypeTask, () => OnSetCurrentType?.Invoke(GetUserType()));

    public void InitAllUserType() =>
        EnterArenaType = CanPlaceABetType = HasMasterType = HasChallengerType = TalkTypeType = CanWatchType = CanParticipationType = 0;

    public void SetBigTalk() => SetTalk(UserType.大聊天框);

    public void SetLittleTalk() => SetTalk(UserType.小聊天框);

    /// <summary>Looks again whether the master has rested from his last fight.</summary>
    public void CheckCanParticipationType()
    {
        if (arenaData is not { } arena) return;
        var now = ParticipationIn(arena);
        if (now == CanParticipationType) return;
        CanParticipationType = now;
        UpdateUserType();
    }

    /// <summary>Closes the bets when their time is over.</summary>
    public void CheckCanPlaceABet()
    {
        checkCanPlaceABetTask?.Stop();
        if (CanPlaceABetType == UserType.可下注) checkCanPlaceABetTask = StartRoutine(Watch());

        IEnumerator Watch()
        {
            yield return null;
            while (arenaData is not { } arena || (arena.fightTime is { } fight ? SecondsSince(fight) <= BettingInFight : arena.readyTime is not null))
                yield return null;
            CanPlaceABetType = UserType.不可下注;
            lastArenaData = arenaData;
            UpdateUserType();
        }
    }

    static double SecondsSince(DateTime time) => (GamePara.GetServerTime() - time).TotalSeconds;

    static UserType ParticipationIn(ArenaData arena) =>
        arena.challengerData is not null || arena.fightEndTime is { } end && SecondsSince(end) <= GamePara.leitai_coolingtime ? UserType.不可攻擂 : UserType.可攻擂;

    void FindUserTypes(ArenaData arena)
    {
        var own = ZUserData.instance!.userId;
        EnterArenaType = own == arena.masterData?.userId ? UserType.擂主 : own == arena.challengerData?.userId ? UserType.攻擂者 : UserType.观众;
        HasMasterType = arena.masterData is null ? UserType.不存在擂主 : UserType.存在擂主;
        HasChallengerType = arena.challengerData is null ? UserType.不存在攻擂者 : UserType.存在攻擂者;
        CanParticipationType = ParticipationIn(arena);
        var canBet = arena.fightTime is { } fight
            ? SecondsSince(fight) <= GamePara.leitai_placeabettime - GamePara.leitai_readytime
            : arena.readyTime is not null;
        CanPlaceABetType = canBet ? UserType.可下注 : UserType.不可下注;
        TalkTypeType = UserType.小聊天框;
        CanWatchType = arena.startFight ? UserType.可观战 : UserType.不可观战;
    }

    void SetTalk(UserType size)
    {
        if (EnterArenaType == 0) return;
        TalkTypeType = size;
        UpdateUserType();
    }
}
