using System.Collections;

namespace Keepfall.Game;

/// <summary>Leads to the card draws, where the cube explains them and gives away the first.</summary>
sealed class NoviceCollect : NoviceWay
{
    const int TimeToDraw = 1000;

    /// <summary>Seconds for the show of a draw, in which the player may have to look at a new card.</summary>
    const float ShowTime = 60;

    /// <summary>Seconds to read why the way leads home.</summary>
    const float BannerTime = 1.5f;

    public override bool CanStart => base.CanStart && Player.UserFieldEnough(UserDataFieldType.钻石技能寻宝券, 1);

    public override IEnumerator MainTask()
    {
        yield return WaitUntilFree();
        if (fromMap)
        {
            NewPveWidget.instance!.SetNameEffect(Language.Get(TimeToDraw), BannerTime);
            Player.ClearExploreTiLi();
            yield return Player.GetExploreTiLi();
            yield return new WaitSeconds(BannerTime);
        }
        yield return GoHome(300001);
        yield return Enter<CollectWidget>(SystemType.寻宝);
        Report(300002);

        var vault = CollectWidget.instance!;
        yield return Talk("这里是宇宙魔方，你们好，我可以帮助你们获得技能与组件。$200001$1$宇宙魔方");
        yield return Explain(vault.hint, "连续开启10次可以获得史诗技能。$200001$1$宇宙魔方");
        vault.ShowHint(bigPrize: true);
        yield return Explain(vault.hint, "连续开启100次，则可以获得更稀有的传说技能！$200001$1$宇宙魔方");
        yield return Explain(vault.onceBut, "开启需要消耗宝石或抽奖券，抽奖券可以通过七日任务及主线任务获得。$200001$1$宇宙魔方");
        if (Player.UserFieldEnough(UserDataFieldType.钻石技能寻宝券, 1))
        {
            yield return Talk("你已经有一些抽奖券了，让我们先开启一次试试吧。$200001$1$宇宙魔方");
            yield return DrawOnce(vault);
        }
        yield return PressFor<MainWidget>(vault.topUI!.backBT!);
        Report(300004);
        yield return WaitMainWightShowEnd();
        yield return Enter<NewPveWidget>(SystemType.关卡);
        Report(300005);
    }

    IEnumerator DrawOnce(CollectWidget vault)
    {
        yield return Press(vault.onceBut);
        Report(300003);
        Mask(false);
        // The show has a button of its own there.
        Canvas.HidePassButton();
        yield return Until(static () => ShowAllAwardPanel.current is not null, ShowTime);
        var prizes = ShowAllAwardPanel.current!;
        // Another draw would cost gems.
        prizes.leftBut.Active = false;
        yield return Until(() => prizes.buttons is { Object.ActiveInScene: true, BlocksRaycasts: true }, ShowTime);
        Canvas.ShowPassButton();
        Canvas.ShowFingerPoint(prizes.rightBut);
        yield return LetClose(prizes.rightBut, () => !prizes.IsLive());
        HideHints();
        yield return Talk("开启有一定概率抽到整卡，但大多数只会给予技能碎片。$200001$1$宇宙魔方");
    }
}
