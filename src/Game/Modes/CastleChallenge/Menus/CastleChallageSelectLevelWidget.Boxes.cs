using System.Collections;

namespace Keepfall.Game;

/// <summary>The row of star boxes, and what a fight leaves for the map: the level, the stars before it, and its prizes.</summary>
public sealed partial class CastleChallageSelectLevelWidget
{
    const int HowItWorks = 55;

    /// <summary>Seconds in which the bar of a new round fills.</summary>
    const float RoundTime = 3;

    /// <summary>The level of the last fight; the stars of the round before it, if it was won; the level to begin with.</summary>
    [OfPlayer] public static int? SETTING_LAST_FIGHT_LEVEL, SETTING_BACK_STAR, SETTING_BACK_ID;

    /// <summary>What the last result screen has shown.</summary>
    [OfPlayer] public static List<Prize>? SETTING_AWARD_SHOW;

    int lastLevel = -1;

    public CastleChallageAwardBox[] awardBoxs = [];
    public Label levelText = null!, currentAwardPorgress = null!;
    public Image progressImage = null!;
    public Button levelHitBT = null!, currentProgressInfoBt = null!;

    /// <summary>The badge with the round.</summary>
    public SceneObject lvBG = null!;

    static ZUserData Player => ZUserData.instance!;

    /// <summary>The map opens on this level next time, as after a defeat.</summary>
    public static void ReturnTo(int level)
    {
        SETTING_LAST_FIGHT_LEVEL = SETTING_BACK_ID = level;
        SETTING_BACK_STAR = null;
    }

    /// <summary>The map opens on the next level, and counts up the stars that this one brings.</summary>
    public static void ReturnWon(int level)
    {
        SETTING_LAST_FIGHT_LEVEL = level;
        SETTING_BACK_STAR = Player.CastleChallengeAwardPorgress;
        SETTING_BACK_ID = null;
    }

    /// <summary>How full the bar is. Each box ends a third of it.</summary>
    public static float SharesOf(int progress, Hashtable prizes)
    {
        var (share, from) = (0f, 0);
        for (var box = 1; box <= 3; box++)
        {
            var to = prizes.GetVal("star" + box, 0);
            share += Math.Clamp((float)(progress - from) / Math.Max(1, to - from), 0, 1) / 3;
            from = to;
        }
        return share;
    }

    void WireBoxes()
    {
        levelHitBT.AddToolDialogClick(LanguageValueType.PVE奖励等级提示文字);
        currentProgressInfoBt.AddToolDialogClick(LanguageValueType.城堡大作战进度信息解释);
        foreach (var (i, box) in awardBoxs.Index())
        {
            box.index = i + 1;
            box.Opened += SingleFlushBoxData;
        }
    }

    void ShowStars()
    {
        lastLevel = Player.CastleChallengeAwardLevel;
        if (SETTING_BACK_STAR is { } before && before < Player.CastleChallengeAwardPorgress) StarFly(before);
        else
        {
            FlushAllBoxData(lastLevel, Player.CastleChallengeAwardPorgress, celebrate: false);
            TellPrizes();
        }
        SETTING_BACK_STAR = null;
    }

    /// <param name="celebrate">A box that can be opened from now on flashes.</param>
    void FlushAllBoxData(int awardLevel, int progress, bool celebrate)
    {
        var prizes = GamePara.GetCastleChallengePrize(awardLevel);
        var most = prizes.GetVal("star3", 0);
        levelText.Text = $"{awardLevel}";
        currentAwardPorgress.Text = $"{Math.Min(progress, most)}/{most}";
        progressImage.FillAmount = SharesOf(progress, prizes);
        foreach (var box in awardBoxs) box.Load(prizes.GetVal("box" + box.index, 0), prizes.GetVal("star" + box.index, 0), progress, celebrate);
    }

    /// <summary>After a box was opened.</summary>
    void SingleFlushBoxData() => Player.GetCastleChallageNetData(() =>
    {
        // The map shows them anew when it opens again.
        if (!Running) return;
        if (lastLevel < Player.CastleChallengeAwardLevel) StartRoutine(AwardLevelUpTask());
        else FlushAllBoxData(Player.CastleChallengeAwardLevel, Player.CastleChallengeAwardPorgress, celebrate: false);
    });

    /// <summary>A new round: its badge turns over, and the bar fills from the beginning.</summary>
    IEnumerator AwardLevelUpTask()
    {
        const float Pause = 1, Turn = .2f;
        yield return new WaitSeconds(Pause);
        var round = lastLevel = Player.CastleChallengeAwardLevel;
        var gold = ZResTool.ShowEffect("UI_PVE_Grade01", lvBG);
        yield return lvBG.Transform.Tween(Prop.ScaleX, 0, Turn);
        FlushAllBoxData(round, 0, celebrate: false);
        yield return lvBG.Transform.Tween(Prop.ScaleX, 1, Turn);
        var most = GamePara.GetCastleChallengePrize(round).GetVal("star3", 1);
        var target = Math.Min(Player.CastleChallengeAwardPorgress, most);
        var time = RoundTime * target / most;
        for (var passed = 0f; passed < time; passed += Time.Delta)
        {
            FlushAllBoxData(round, (int)(passed / time * target), celebrate: true);
            yield return null;
        }
        FlushAllBoxData(round, target, celebrate: true);
        gold.Live()?.Object.Destroy();
    }

    /// <summary>The stars of the last fight fly from its level to the row. Then its prizes are told.</summary>
    void StarFly(int before)
    {
        FlushAllBoxData(lastLevel, before, celebrate: false);
        var from = SETTING_LAST_FIGHT_LEVEL is { } level && levelInfos.TryGetValue(level, out var info) ? info.item.Object.Rect.GetCenterPos() : default;
        ZUIEffect.current?.AddItemEffect(
            ZUIEffect.AddItemType.Star, before, Player.CastleChallengeAwardPorgress, 1, from, currentAwardPorgress.Rect.GetCenterPos(),
            currentAwardPorgress.Rect,
            reached =>
            {
                if (this.IsLive()) FlushAllBoxData(lastLevel, reached, celebrate: true);
            }, showText: true, complete: TellPrizes);
    }

    static void TellPrizes()
    {
        if (SETTING_AWARD_SHOW is { Count: > 0 } prizes) ZUITool.instance?.ShowPrizeTip(prizes);
        SETTING_AWARD_SHOW = null;
    }
}
