/*
 * Walks the player from home through the play modes to the coin challenge, explains its
 * difficulty, rewards and daily tries, and ends with the press on the play button.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Leads to the coin challenge, explains it, and into a first try.</summary>
sealed class NoviceCoinChallenge : NoviceWay
{
    /// <summary>
    /// An already open challenge page is enough to start, even where the base condition fails. The
    /// challenge must be running with a try left; a missing fight_num counts as 1.
    /// </summary>
    public override bool CanStart => (base.CanStart || CoinChallengeWidget.instance is not null)
        && GamePara.JudgeCoinChallengeTime() && Player.GetCoinChallengeData().GetVal("fight_num", 1) > 0;

    public override IEnumerator MainTask()
    {
        yield return WaitUntilFree();
        yield return GoHome(320001);
        // Without the home screen the way there is skipped, and the explanation relies on the
        // challenge page being open.
        if (MainWidget.instance is not null)
        {
            yield return Talk("金币挑战开启了，让我们去看看吧。$0$1");
            yield return Enter<PlayModeWidget>(SystemType.玩法);
            Report(320002);
            yield return PressFor<CoinChallengeWidget>(PlayModeWidget.instance!.coinChallengeBut);
            Report(320003);
            yield return Entrance;
        }

        var toad = CoinChallengeWidget.instance!;
        yield return Talk("欢迎来到金币副本。$0$1");
        yield return Explain(toad.diffcultyGroupRect, "这里是当前副本难度，击杀boss可以开启下一难度副本。$0$1");
        yield return Explain(toad.awardGroupRect, "这里是奖励，副本难度与造成的伤害越高，获得的奖励越多哦。$0$1");
        yield return Explain(toad.numberGroupRect, "每天的挑战次数，将在次日刷新，中途离开也计入次数，请谨慎使用。$0$1");
        yield return Talk("现在，让我们进行一次挑战吧！$0$1");
        yield return Press(toad.playBut);
        Report(320004);
    }
}
