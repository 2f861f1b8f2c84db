using System.Collections;

namespace Keepfall.Game;

/// <summary>The first steps on the first map: who is who, and the two slimes in the way.</summary>
sealed partial class NoviceAdventure : NoviceExploration
{
    const string _MonsterID1 = "2", _MonsterID2 = "3";

    /// <summary>The eyes have opened at the end of the first fight.</summary>
    [OfPlayer] internal static bool isAwake;

    /// <summary>The first fight has taught nothing. Kept on this machine, for those who leave the game before they come to the meadow.</summary>
    internal static bool skippedFight
    {
        get => Settings.Int(SkipSetting) == 1;
        set
        {
            Settings.Set(SkipSetting, value ? 1 : 0);
            Settings.Save();
        }
    }

    static string SkipSetting => Player.userId + "/skipped-first-fight";

    public override IEnumerator MainTask()
    {
        yield return GoToMap();
        if (MonsterOf(_MonsterID1) is not null)
        {
            yield return WakeUp();
            Report(170001);
            yield return Talk("你是谁？为什么我会在这里？$-1$1$冒险者");
            yield return Talk("我是审判之矢-眠，至于你为什么在这里我也不知道。$0$1");
            yield return Talk("我只是叫醒了路边昏迷的你，免得你被野兽吃掉。$0$1");
            yield return Talk("我不知道怎么在这里生存下去，能先跟你一起冒险吗？$-1$1$冒险者");
            yield return Talk("也好，就先跟着我走吧。$0$1");
            yield return Talk("但你要必须快些学习如何在这里生存下去！我可不想带个累赘，先去前面探探路吧！$0$1");
            yield return FightMonster(_MonsterID1, lesson: skippedFight ? _FirstMoveNovice : null);
        }
        yield return GetTaskPrize();
        Report(180001);
        yield return GetIdlePrizes(180002, 180003);
        if (MonsterOf(_MonsterID2) is null) yield break;
        yield return Talk("这个小怪好脆弱，再找一个试试吧！$0$1");
        yield return FightMonster(_MonsterID2, lesson: skippedFight ? _SecondJumpNovice : null);
    }

    IEnumerator WakeUp()
    {
        if (isAwake || Ui.OpenBlackMsgMask() is not { } eyes) yield break;
        isAwake = true;
        Change(() => eyes.Live()?.Close(useAnimation: false));
        Canvas.Object.MoveLast();
        yield return eyes.FallShut();
        yield return eyes.Show("醒醒！醒醒！");
        yield return NWaitClick();
        yield return eyes.Close(useAnimation: true);
    }
}
