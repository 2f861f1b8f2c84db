/*
 * Shows one building's state on the home screen and decides what a click on it does. Load fills
 * the texts and the award bubble from the player's level, then UpdateInfo chooses between unlock
 * offer, name and bubble. The bubble calls UpdateInfo again when something becomes ready.
 * Collecting an award restarts production and loads everything anew.
 */
using System.Collections;
using static Keepfall.Game.MWTargetSystemContrller;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A building's click area, with its name and level, its unlock offer, its red dot and what it has produced.</summary>
public sealed class MWTargetSystemClickAreaAndInfo : Component
{
    public MainSystemType currentType;
    public MWTargetSystemAwardTip awardTip = null!;
    public Label buildName = null!, buildLevel = null!, unlockTitle = null!;
    public SceneObject showInfo = null!, unlockObj = null!;

    /// <summary>One beside the name, and one on the bubble that takes its place.</summary>
    public SceneObject redTip = null!, awardRedTip = null!;
    public MWUnlockTip unlockTip = null!;

    int Level => LevelOf(currentType);
    Hashtable? Row => GetBuildInfoByLevel(Level, currentType);
    /// <summary>
    /// A row must exist, and the building must be unlocked or next in line for it.
    /// </summary>
    bool IsOffered => Row is not null && (BuildUnlockStatus(currentType) || CanShowUnlock(GetUnlockWeiWang(currentType)));
    /// <summary>
    /// Concerns locked buildings alone: at level 0, a best of 450 with 500 needed is true, but from
    /// level 1 on it is false whatever the points.
    /// </summary>
    bool LacksPoints => Level == 0 && Player.GetMaxWeiWang() < GetUnlockWeiWang(currentType);

    bool CanLevelUp => GetBuildInfoByLevel(Level + 1, currentType) is not null && !NeedsMainBuilding(currentType, Level) && CanAffordNextLevel;

    bool CanAffordNextLevel
    {
        get
        {
            // At level 0 the cost is the unlock points and no material.
            var (points, material) = NextLevelCost(currentType, Row);
            return Player.GetMaxWeiWang() >= points && Player.GetUser().GetVal("build_goods", 0) >= material;
        }
    }

    public void Load()
    {
        buildName.Text = Row.GetVal("name", "");
        buildLevel.Text = "Lv." + Level;
        unlockTitle.Text = GetUnlockBuildTitle(currentType);
        awardTip.Load(currentType, Row, BuildUnlockStatus(currentType) ? Player.GetTargetSystemDataByType(currentType) : null);
        // Must follow awardTip.Load, since it reads haveAward.
        UpdateInfo();
    }

    /// <summary>What is ready takes the place of name and level.</summary>
    public void UpdateInfo()
    {
        // Without an offer, all of these stay hidden.
        unlockObj.Active = IsOffered && LacksPoints;
        showInfo.Active = IsOffered && !LacksPoints && !awardTip.haveAward;
        redTip.Active = awardRedTip.Active = IsOffered && !LacksPoints && CanLevelUp;
    }

    /// <param name="holdAward">Collects what is ready, if anything is, in place of opening the level-up panel.</param>
    public void ClickInfo(bool holdAward)
    {
        // Too few points explains the points needed; enough points but no offer names the building
        // that has to be unlocked first.
        if (!IsOffered && LacksPoints) unlockTip.Launch(GetUnlockWeiWang(currentType));
        else if (!IsOffered) Ui.ShowMessage($"先解锁{GetBuildInfoByLevel(0, NextToUnlock).GetVal("name", "")}建筑");
        else if (holdAward && awardTip.haveAward) GetHoldOnAward();
        else if (Row is { } row && ZUITool.instance?.Open<TargetSystem_CastleLevelUpPanel>() is { } panel)
        {
            var buildings = Object.FindAbove<MWTargetSystemContrller>();
            panel.Load(row, currentType);
            // The row is captured at the click, so the handler gets the level from which the panel
            // was opened.
            panel.LevelUpEvent += prizes => buildings.Live()?.LevelUpEvent(currentType, row, prizes);
        }
    }

    protected override void OnWake() => awardTip.CreateAwardEvent += UpdateInfo;

    void GetHoldOnAward() => ZServer.instance?.Call("GetBuildHoldonPrize", (code, data) =>
    {
        if (code != 0) return;
        // Production restarts from now; this precedes Load, which reads start_time for the bubble.
        // The Live checks cover an answer that arrives after the view is gone.
        Player.GetTargetSystemDataByType(currentType)?["start_time"] = GamePara.GetServerTimeTick();
        this.Live()?.Load();
        ZUITool.instance?.OpenShowAwardWidget(data as Hashtable, awardTip.Live()?.Object.Rect);
    }, (int)currentType, GamePara.GetServerTimeTick());
}
