/*
 * Opens the result screens of duels, practice and monster fights with fixed figures, and replays
 * effects that stand on the page. Duel and Practice both go through Show, which picks scores and
 * prizes by outcome. Monsters and Coins instead fill static fields of the fight classes before
 * they call ShowMonsterResult. OnStart enters the sample player and loads the goal display.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows in the studio how fights end.</summary>
public sealed class ResultSamples : Component
{
    const string Own = "小石匠阿布", Other = "赤焰小满";

    public SceneObject knockOut = null!;
    public DeadBallTips goals = null!;
    public DeadBallBanPickPanel picks = null!;
    public StarsController stars = null!;

    /// <summary>
    /// These codes go unchanged to ShowFightResult, and Practice takes them directly from its
    /// button.
    /// </summary>
    const int Lost = 0, Won = 1, Drawn = 2;

    static void Show(int win, int prestige)
    {
        // Only a win passes these score parts on; other outcomes pass null.
        var parts = new Hashtable { ["fight_score"] = 20, ["qiangdi_score"] = 6, ["continuewin_score"] = 4, ["duanwei_score"] = 2 };
        // A win or loss without prestige has no prizes, which is how Practice(0) and Practice(1)
        // arrive here. A draw keeps the smaller list even at zero prestige.
        var prizes = prestige == 0 && win != Drawn ? null
            : Prize.StrToPrizeList(win == Won ? "1000100,120|1000350,10|12,1|1000150,40" : "1000100,30|1000350,3");
        ZUITool.instance!.ShowFightResult(win == Won ? parts : null, Own, win == Won ? 3 : 1, Other, win == Won ? 1 : 3, win, prestige, prizes,
        [
            (FightResultInfoType.CoinUpperLimit, 360, 600), (FightResultInfoType.WarMadel, 40, 100),
            (FightResultInfoType.GoldCoin, 20, 50), (FightResultInfoType.BuffCoin, 5, 5),
        ]);
    }

    /// <summary>
    /// The sign alone picks the outcome: 20 is a win, -15 a loss and 0 a draw.
    /// </summary>
    public void Duel(int prestige) => Show(prestige switch { > 0 => Won, < 0 => Lost, _ => Drawn }, prestige);

    public void Practice(int win) => Show(win, 0);

    public void Monsters(bool won)
    {
        // ShowMonsterResult is given only the outcome, the prizes and a flag, so the level,
        // experience and harm tables are set beforehand.
        NewPveManager.SetLevel("107", NewPveManager.GetPveData("107")!);
        // Leaves the experience 90 short of what the hero's current grade needs.
        NewPveManager.experience = GamePara.GetHeroUpGradeNeedExp(ZUserData.instance!.GetHeroGrade()) - 90;
        NewPveManager.skillCreateHarmDic = new() { [20010] = 1840, [80021] = 1126, [80032] = 640, [10205] = 398, [33110] = -120 };
        NewPveManager.monsterCreateHarmDic = new() { [110] = 516, [101] = 208, [107] = 108 };
        ZUITool.instance?.ShowMonsterResult(won, Prize.StrToPrizeList("1000160,120|1000200,6|1000100,30|1000700,3|2020010,3|1000150,20"), isNewPve: true);
    }

    public void Coins()
    {
        CoinChallengeWorld.diffculty = CoinChallengeWidget.CoinChallengeDiffculty.精英;
        // Reads the difficulty set on the line above, so the order matters.
        CoinChallengeWorld.data = GamePara.GetCoinChallengeConf(CoinChallengeWorld.diffculty);
        CoinChallengeWorld.instance = new();
        CoinChallengeWorld.skillCreateHarmDic = new() { [20010] = 5840, [80021] = 3126, [10205] = 1398 };
        ZUITool.instance?.ShowMonsterResult(isWin: true, Prize.StrToPrizeList("1000100,600|1000200,4"), isNewPve: false);
    }

    public void KnockOut()
    {
        // Switching off first makes the next line a real change even when the object is already
        // active, so that it starts afresh.
        knockOut.Active = false;
        knockOut.Active = true;
    }

    public void Pick()
    {
        picks.Object.Active = true;
        picks.leftUser.SetUserSkill(20010);
        picks.rightUser.SetUserSkill(80020);
    }

    public void Stars() => stars.SetVal(Rng.Range(0, 6), 5, anim: true);

    protected override void OnStart()
    {
        SamplePlayer.Enter();
        goals.Load(DeadBallInfo.Of(Own, GamePara.GetHead("100008"), 0), DeadBallInfo.Of(Other, GamePara.GetHead("100009"), 0));
    }
}
