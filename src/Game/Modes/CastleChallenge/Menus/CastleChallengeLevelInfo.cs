using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The chosen level beside the map: who comes, one hint, the prizes, and the ways to the deck and into the fight. Endless levels show their ranking
/// instead.
/// </summary>
public sealed partial class CastleChallengeLevelInfo : Component
{
    const int MostCards = 8, Free = 1;

    static readonly Color COST_NORMAL = Color.White, COST_RED = Color.Parse("#ff8a7d");

    LevelInfo level = null!;
    Particles? redTipPS;
    string levelInfoHitStr = "";
    bool canOpenSettingPanel;

    Image bg => Get<Image>()!;
    public Sprite normalBG = null!, endlessBG = null!;
    public SceneObject normalParent = null!, endlessParent = null!;
    public Label levelInfoTitle = null!, enemyLvText = null!, enemyText = null!, costText = null!;
    public Button levelInfoHitBT = null!, setFormationBT = null!, fireBT = null!;

    /// <summary>The picture of the monsters, with its ground.</summary>
    public EnemyPreview enemies = null!;

    public CastleChallengeAwardTemp awardTemp = null!;
    public SceneObject awards = null!;

    /// <summary>Says that the fixed parts have changed.</summary>
    public SceneObject fixedCardChangeTipObj = null!;
    public Label fixedCardChangeTipText = null!;

    /// <summary>Draws the eye to the deck's button while slots are free.</summary>
    public SceneObject settingRedTip = null!;

    /// <summary>Taps at the start button until the first level is won.</summary>
    public SceneObject startFinger = null!;

    public Image setFormationBTBG = null!;

    static ZUserData Player => ZUserData.instance!;

    /// <summary>The player has been on the deck screen and left it with a deck.</summary>
    internal static string HasSetDeck => "ClickCastleSetting" + Player.userId;

    string HasSeenGlow => $"ClickCastleChallengeSetting {level.levelId} {Player.userId}";

    string HasSeenFixed => $"fixedCardChangeStr{level.levelId} {Player.userId}";

    public void SetLevelInfoShow(LevelInfo info)
    {
        level = info;
        var won = (GamePara.pveLevelInfos ?? []).Count(static known => known.MainLine && known.Stars > 0);
        canOpenSettingPanel = won >= GamePara.gameConfig.GetVal("open_pve_setting_win_number", 0);
        setFormationBTBG.Material = canOpenSettingPanel ? null : Material.Grey;
        var isFree = info.config.GetVal("isfree", 0) == Free;
        costText.Text = isFree ? "x0" : "x1";
        costText.Color = isFree || Player.CastleChallageEnegy > 0 ? COST_NORMAL : COST_RED;

        var isEndless = info.type == PVELevelType.Endless;
        bg.Sprite = isEndless ? endlessBG : normalBG;
        normalParent.Active = !isEndless;
        endlessParent.Active = isEndless;
        if (isEndless) SetEndlessRankShow();
        else ShowLevel();

        var mayPrepare = canOpenSettingPanel && info.IsOpen;
        fixedCardChangeTipObj.Active = mayPrepare && FixedCardIsChange();
        settingRedTip.Active = mayPrepare && CardSlotsThatHaveConfigurableAreNotInUse();
        if (settingRedTip.Active) redTipPS ??= ZResTool.ShowEffect("UI_zjm_redGlow", settingRedTip);
        startFinger.Active = won == 0 && info.IsOpen;
    }

    protected override void OnWake()
    {
        fixedCardChangeTipText.Text = Language.Get(54);
        levelInfoHitBT.AddListener(() => ZUITool.instance?.OpenTextPopWindow("关卡怪物", levelInfoHitStr), "Btn_SetOn");
        setFormationBT.AddListener(GoToSetPanel);
        fireBT.AddListener(() => Player.CanFire(level.levelId), "Btn_SetOn");
    }

    void ShowLevel()
    {
        var row = level.config;
        levelInfoTitle.Text = LevelInfo.TitleOf(level.Name);
        enemyLvText.Text = "怪物等级: lv" + row.GetVal("level", 0);
        var hints = row.GetVal("enemystr", "").Split('|');
        enemyText.Text = hints[0];
        levelInfoHitStr = hints.ElementAtOrDefault(1) ?? "";
        levelInfoHitBT.Object.Active = levelInfoHitStr.Length > 0;
        enemies.Load(row.GetVal("enemyInfo", ""), row.GetVal("bg", ""));
        var unlocks = ZMethodTool.Split(row.GetVal("unlock_part", ""), '|', 0);
        foreach (var (tile, prize) in awards.Fill(awardTemp, Prize.StrToPrizeList(row.GetVal("reward", "")))) tile.Load(prize, unlocks.Contains(prize.itemId));
    }

    /// <summary>Slots are free, and the player has parts for them but hasn't found the way yet.</summary>
    bool CardSlotsThatHaveConfigurableAreNotInUse() =>
        Settings.Text(HasSeenGlow).Length == 0 && Settings.Text(HasSetDeck).Length == 0
        && Player.GetCastleChallageUserCard(level.levelId).Count < MostCards
        && Player.GetUserPVECastlesData(level.levelId, judgeHave: true).Count > 0;

    /// <summary>The level before had a fixed part that this one lacks.</summary>
    bool FixedCardIsChange() =>
        Settings.Text(HasSeenFixed).Length == 0 && GamePara.castlecore_conf.TryGetValue(level.Before, out var before)
        && FixedParts(before).Except(FixedParts(level.config)).Any();

    static IEnumerable<int> FixedParts(Hashtable row) => ZMethodTool.Split(row.GetVal("maincastle", ""), '|', 0);

    void GoToSetPanel()
    {
        if (!canOpenSettingPanel)
        {
            ZUITool.instance?.ShowMessage(Language.Get(LanguageValueType.pve选关界面配置按钮未开启时的提示));
            return;
        }
        if (!Player.IsTheCurrentLevelUnlocked(level.levelId, showMessage: true)) return;
        if (fixedCardChangeTipObj.Active) Settings.Set(HasSeenFixed, "1");
        if (settingRedTip.Active) Settings.Set(HasSeenGlow, "1");
        CastleChallageSettingWidget.SELECT_LEVEL_ID = level.levelId;
        ZUITool.instance?.WaitRequestMask(
            nameof(GoToSetPanel), static () => ZUITool.instance?.SkipWidget(SystemType.战塔大作战, "1"), null, Player.GetCastComInfo, Player.GetCastleItemSkins);
    }
}
