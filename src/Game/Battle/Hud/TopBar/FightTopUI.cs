using System.Collections;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>The start of a fight: count-down, the day's rule, the start signal.</summary>
public sealed class FightTopUI : Component
{
    const int PeakMatchText = 673;

    /// <summary>Seconds from the signal to the tip for beginners, and how long it stays.</summary>
    const float TipDelay = 1.5f, TipTime = 7;

    /// <summary>The texts of the tournament rules that are announced.</summary>
    static readonly Dictionary<JBSBattleType, int> RuleTexts = new()
    {
        [JBSBattleType.双倍回费] = 627,
        [JBSBattleType.双倍CD] = 628,
        [JBSBattleType.禁用英雄] = 644,
        [JBSBattleType.禁用技能] = 645,
        [JBSBattleType.随机炸弹] = 646,
        [JBSBattleType.浮空术大作战] = 647,
    };

    /// <summary>The tutorial holds back the controls, or the start signal.</summary>
    [RunTime] public bool isDelayUIShow, isDelayKaiDui;

    /// <summary>Copied for each number of the count-down.</summary>
    public Image startImage = null!;

    /// <summary>From 1 up.</summary>
    public Sprite[] startNumberSprites = [];

    public CanvasGroup rankBg = null!;
    public Label rankText = null!, trophyText = null!;
    public SceneObject trophyTextBg = null!;
    public StartSignal effect = null!;
    public CanvasGroup firstTip = null!;

    /// <summary>A <see cref="GWNewPveEndTaskTip"/>.</summary>
    public Template endTaskTip = null!;
    public Label firstTipText = null!;

    public void ShowTime(int t)
    {
        if (t < 1 || t > startNumberSprites.Length) return;
        var digit = startImage.Copy(startImage.Object.Parent);
        digit.Sprite = startNumberSprites[t - 1];
        digit.TakeSpriteSize();
        digit.Appear(alpha: 0);
        digit.Transform.ScaleFrom(3, .25f).With(Ease.BounceOut);
        digit.Tween(Prop.Alpha, 1, .15f);
        digit.Tween(Prop.Alpha, 0, .3f).After(.5f).WhenDone(digit.Object.Destroy);
    }

    /// <summary>Waits for the end of the entrance show, then brings the controls in and gives the signal. Beginners then read again how to play.</summary>
    public Routine Load()
    {
        var player = ZUserData.instance!;
        if (GameWidget.FightType == FIGHT_TYPE_TROPHY && RuleTexts.TryGetValue(player.CurrentJBSBattleType, out var rule))
        {
            ShowBanner(rule);
        }
        else if (GameWidget.FightType == FIGHT_TYPE_1V1 && player.IsPeakedness)
        {
            player.IsPeakedness = false;
            ShowBanner(PeakMatchText);
        }
        rankText.Text = $"{GetDuanWei(player.userInfo.GetVal("weiwang", 0))}阶竞技场";
        return StartRoutine(StartTask());
    }

    void ShowBanner(int textId)
    {
        trophyText.Text = Language.Get(textId);
        trophyTextBg.Active = true;
    }

    IEnumerator StartTask()
    {
        yield return null;
        var type = GameWidget.FightType;
        var goals = type == FIGHT_TYPE_SIMPLE_PVE ? endTaskTip.Create(Object).Get<GWNewPveEndTaskTip>() : null;
        goals?.Load(NewPveManager.currentData!.endTask);
        while (NFFight.current is not { showFinish: true }) yield return null;
        if (type is FIGHT_TYPE_TUTORIAL or FIGHT_TYPE_NOVICE_FIRST or FIGHT_TYPE_CASTLE_GUIDE or FIGHT_TYPE_JUEXING_GUIDE)
            while (NFFight.current is { isMissionUIEffectEnd: false }) yield return null;
        while (isDelayUIShow) yield return null;
        GameWidget.instance?.ShowUI();
        while (isDelayKaiDui) yield return null;

        goals?.CloseAnim();
        if (goals is null) effect.Play();
        NoviceES.Dispatch(NoviceES.E_Fight_Kai_Dui);
        ZSoundTool.PlaySound("kaidui");
        if (!GameWidget.IsSpectating && Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(-1);
        if (type == FIGHT_TYPE_1V1)
        {
            rankBg.ShowFor(1, .5f);
            rankBg.Alpha = 0;
            rankBg.Tween(Prop.GroupAlpha, 1, .5f);
        }
        trophyTextBg.Active = false;
        if (type != FIGHT_TYPE_1V1 || GameWidget.IsSpectating || FirstTip(ZUserData.instance!.userInfo.GetVal("win", 0)) is not { } tip) yield break;
        yield return new WaitSeconds(TipDelay);
        firstTipText.Text = tip;
        firstTip.ShowFor(TipTime, .5f);
    }
}
