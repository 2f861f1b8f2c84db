using System.Collections;

namespace Keepfall.Game;

/// <summary>The arenas close for the night.</summary>
public sealed partial class ArenaMatchWidget
{
    /// <summary>Seconds until then.</summary>
    int countTime;

    Routine? countTimeTask;

    /// <summary>Raised each second with the seconds until the arenas close.</summary>
    public event QelEvent<int>? CountTimeEvent;

    /// <summary>Starts the count-down, which runs once for each visit.</summary>
    public void SetCountTime() => countTimeTask ??= StartRoutine(CountDown());

    /// <summary>It is too late for another fight.</summary>
    public bool CantJoinFireTime() => countTime < GamePara.ARENA_END_TIME;

    public static void CountTimeEndShowDialog()
    {
        ZUITool.instance?.DialogOpen(Language.Get(LanguageValueType.擂台赛时间结束), Leave, Leave);

        static void Leave() => ZUITool.instance?.SkipWidget(SystemType.玩法);
    }

    IEnumerator CountDown()
    {
        while ((countTime = GamePara.DuelTimeLeft()) > 0)
        {
            CountTimeEvent?.Invoke(countTime);
            yield return new WaitSeconds(1);
        }
        CountTimeEvent?.Invoke(0);
        yield return new FreeMoment(ByItself.ArenaClosed);
        CountTimeEndShowDialog();
    }
}
