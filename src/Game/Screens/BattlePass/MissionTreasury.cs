using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The treasury of the battle pass: medals beyond the last level become coins, which the advanced pass pays out at the season's end.</summary>
public sealed class MissionTreasury : Component
{
    const int AdvancedPass = 2, HasPassText = 813, TitleText = 850, WhatText = 851, SavedText = 852, WhenText = 853, MostText = 854;
    const float Jump = 16, JumpTime = .4f;

    public Button btn = null!;
    public Label title = null!, bgDescribe = null!, saveCoinTip = null!, saveCoinCount = null!, treasuryTip = null!, limitCountText = null!;

    /// <summary>Medals beyond the last level fly here.</summary>
    public UiRect boxIconTrans = null!;
    public Sprite empty = null!, filled = null!;

    /// <summary>The coins on show; null before the first time.</summary>
    int? shown;
    Tween jump;

    public void Load()
    {
        title.Text = Language.Get(TitleText);
        bgDescribe.Text = Language.Get(WhatText);
        saveCoinTip.Text = Language.Get(SavedText);
        treasuryTip.Text = Language.Get(WhenText);
        limitCountText.Text = Language.Get(MostText);
    }

    /// <param name="count">Medals beyond the last level.</param>
    public void FlushStockpileCoinCount(int count)
    {
        var coins = Math.Clamp(count * GamePara.missionWarMedalGoldRate, 0, GamePara.missionWarMedalGoldMax);
        saveCoinCount.Text = coins.ToString();
        boxIconTrans.Object.Get<Image>()!.Sprite = coins > 0 ? filled : empty;
        if (coins > shown && !jump.Active) jump = boxIconTrans.SlideFrom(new(0, Jump), JumpTime).With(Ease.BounceOut);
        shown = coins;
    }

    protected override void OnWake() => btn.AddListener(_OnClickBut, UISoundType.打开面板);

    static void _OnClickBut()
    {
        if (Player.warMakeType == AdvancedPass) Ui.ShowMessage(Language.Get(HasPassText));
        else MissionWidget.OpenAdvancedPass();
    }
}
