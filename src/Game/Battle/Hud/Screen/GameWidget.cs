using System.Numerics;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>The fight screen. It binds the controls to the player's hero, and the fight reaches all HUD elements through it.</summary>
public sealed partial class GameWidget : ZWidget<GameWidget>, IShowsSprites
{
    /// <summary>From this width, in percent of the height, the controls move in from the window's edges.</summary>
    const int WideScreen = 184;

    /// <summary>World units by which the exit lies lower in lessons and castle fights.</summary>
    const float LowerExit = .8f;

    NFFight? fight;
    bool _stopUse;
    WatchingChatPanel? watchingChatPanel;

    public GWTopTimeController topTimeController = null!;
    public GWDownUiController downUIController = null!;
    public GWModelBallLife modelBallLife = null!;
    public InjuryTip injuryTip = null!;
    public FightTopUI fightTopUI = null!;
    public Template starControlTemplate = null!, newPveTopUiTemplate = null!, deadBallTipTemplate = null!;

    /// <summary>A <see cref="PracticeList"/>.</summary>
    public Template practiceListTemplate = null!;
    public Button exitBtn = null!, replaySpeed = null!;
    public Label replaySpeedRichLabel = null!;

    /// <summary>Blocks the pointer and the keys while the player only watches.</summary>
    public SceneObject replayMask = null!;

    /// <summary>Holds all controls.</summary>
    public UiRect bg = null!;

    public UiRect gameTopUI = null!, otherTopUi = null!;

    /// <summary>The parent of shows that cover the controls.</summary>
    public SceneObject shows = null!;

    /// <summary>The titles of a stage's steps.</summary>
    public StepBanner stepBanner = null!;

    /// <summary>The boss raid's box counter.</summary>
    public SceneObject bossBoxBg = null!;
    public Label bossBoxes = null!;

    int bossBoxCount;

    public Particles? winPs, koPs;

    /// <summary>The ball game's aim line, which hangs below the player's hero.</summary>
    public Template? link;

    /// <summary>The fight's speed over the death show, both from 0 to 1.</summary>
    public KeyedCurve dieSpeedCurve = new(new CurveKey(0, 1), new CurveKey(.15f, .15f), new CurveKey(.75f, .15f), new CurveKey(1, 1));

    /// <summary>Whether the move pad and the movement keys drive the hero.</summary>
    [RunTime] public bool isCanKeyboard = true;

    /// <summary>The move pad steers a flying hero.</summary>
    [RunTime] public bool isFly;

    /// <summary>The top bar of duels.</summary>
    [RunTime] public GameStarControl? starControl;

    /// <summary>Announces a goal of the ball game.</summary>
    [RunTime] public DeadBallTips? deadBallTip;

    /// <summary>The top bar of exploration and coin challenge.</summary>
    [RunTime] public GWNewPveTopUIController? newPveTopUIController;

    /// <summary>The player watches a replay or somebody else's fight.</summary>
    public static bool IsSpectating => ZUserData.instance is { isReplay: true } or { isWatch: true };

    /// <summary>Empty outside a fight.</summary>
    public static string FightType => NFFight.current?.fightType ?? "";

    /// <summary>Before the start signal and after the end; monsters are announced, too.</summary>
    public override bool IsBusy =>
        fight is { showFinish: false } or { fightEnd: true }
            || FightType == FIGHT_TYPE_SIMPLE_PVE && NewPveManager.pveWorld is not { isBreak: false, isStop: false };

    static bool IsRaid => FightType == FIGHT_TYPE_DoubleCooperation_PVE;

    /// <summary>The player's hero, also after its death.</summary>
    public static NFRole? Hero => NFController.current?.role;

    public override void Open()
    {
        isMutex = false;
        base.Open();
        BecomeCurrent();
        fight = NFFight.current;
        if (fight is null || Hero is not { } hero) return;

        downUIController.Init(this);
        ResetMerges(hero);
        Watch(hero);
        if (hero.team?.otherRoles.First?.Value is { } opponent) Watch(opponent);
        exitBtn.Object.Active = IsSpectating || IsRaid
            || FightType is FIGHT_TYPE_SINGLE or FIGHT_TYPE_TUTORIAL or FIGHT_TYPE_CASTLE_CORE or FIGHT_TYPE_TESTING or FIGHT_TYPE_Test;
        if (FightType is FIGHT_TYPE_TUTORIAL or FIGHT_TYPE_CASTLE_CORE) exitBtn.Transform.Position = exitBtn.Transform.Position.AddY(-LowerExit);
        noExit.Active = !exitBtn.Object.Active && !NFFight.IsPve
            && FightType is not (FIGHT_TYPE_NOVICE_FIRST or FIGHT_TYPE_CASTLE_GUIDE or FIGHT_TYPE_JUEXING_GUIDE);
        if (FightType != FIGHT_TYPE_TESTING)
        {
            fight.OnFightEnd -= OnFightEnd;
            fight.OnFightEnd += OnFightEnd;
            Load(fight.allRoles);
        }
        if (IsRaid) OpenBossRaid(hero);
        BindNormalAttack(FightType != FIGHT_TYPE_TESTING && !IsSpectating);
        OpenSpectating();
        fight.OnStarChanged -= StarShowAnim;
        fight.OnStarChanged += StarShowAnim;
    }

    public override void Close()
    {
        base.Close();
        canMargeCount = 0;
        fight?.OnFightEnd -= OnFightEnd;
        fight?.OnStarChanged -= StarShowAnim;
        watchingChatPanel.Live()?.Object.Destroy();
    }

    public void Load(List<NFRole> roles)
    {
        modelBallLife.Init();
        downUIController.LoadSkill();
        if (FightType is FIGHT_TYPE_SIMPLE_PVE or fightTypeCoinChallenge)
        {
            newPveTopUIController ??= newPveTopUiTemplate.Create(otherTopUi.Object).Get<GWNewPveTopUIController>()!;
            newPveTopUIController.Load();
        }
        else if (!CREATE_DEADBALL)
        {
            starControl ??= starControlTemplate.Create(otherTopUi.Object).Get<GameStarControl>()!;
            starControl.Load(roles);
        }
        if (PracticeList.IsWanted)
        {
            practiceListTemplate.Create(otherTopUi.Object).Get<PracticeList>()!.Begin(Hero!);
            // The list lies in its place.
            leftCombo.Object.Active = false;
        }
        if (CREATE_DEADBALL) LoadDeadBall(Hero!, roles.Find(static role => role != Hero));
        Pictures.Preload(Object);
    }

    /// <summary>Enables or disables the player's movement controls.</summary>
    public void SetMoveControl(bool on)
    {
        isCanKeyboard = on;
        downUIController.SetMoveControl(on);
    }

    /// <param name="onlyLifts">The hero rides something that goes up and down.</param>
    public void ShowFlyCtrl(bool isActive, bool onlyLifts = false)
    {
        isFly = isActive;
        downUIController.moveController.OnlyLifts = onlyLifts;
    }

    /// <summary>Sets the score of a dead-ball fight, without the goal board's show.</summary>
    public void ShowGoals(int own, int other)
    {
        modelBallLife.Hide();
        for (var goal = 0; goal < own; goal++) modelBallLife.SetShow(isSelf: true, goal, win: true);
        for (var goal = 0; goal < other; goal++) modelBallLife.SetShow(isSelf: false, goal, win: true);
        deadBallTip?.selfInfo.SetScore(own);
        deadBallTip?.otherInfo.SetScore(other);
    }

    protected override void OnWake()
    {
        base.OnWake();
        exitBtn.Clicked += () =>
        {
            if (IsRaid && !IsSpectating) AskToLeaveRaid();
            else OnClickExitBtn();
        };
        maskBtn.Clicked += OnClickSelectSkillRectMaskBtn;
        replaySpeed.Clicked += () => SetReplaySpeed(NFFightSave.speed == 1 ? 2 : 1);
        if (ZUserData.instance is { isReplay: true }) SetReplaySpeed(1);
    }

    protected override void OnFrame()
    {
        if (fight is null) return;
        // The screen lies on the UI manager's canvas, which outlives the fight's scene.
        if (!fight.IsLive())
        {
            Close();
            return;
        }
        if (FightType == FIGHT_TYPE_TESTING) return;
        FitWindow();
        TopTime();
        if (Hero is not { } hero) return;
        if (!fight.fightEnd && !IsSpectating) Steer(hero);
        downUIController.OnAngryChange(_stopUse ? 0 : hero.anger);
        downUIController.OnEnergyChange(_stopUse ? 0 : hero.energy, hero.energyMax);
        MoveAimRing();
    }

    void Steer(NFRole hero)
    {
        // A key that is held through the entrance show counts from its end.
        if (fight!.showFinish) downUIController.UpdateMoveControllerStatusInEditor(isFly);
        if (isCanKeyboard) downUIController.UpdateMoveControllerStatus(isFly);
        if (isCanKeyboard && !isFly && (Keys.WentDown(Key.S) || Keys.WentDown(Key.Down))) Control.Drop();
        if (Keys.WentDown(Key.J) && hero.attackInfo is { } attack) Control.Attack(auto: true, default, attack, StoredCharge, selfClick: false);
    }

    void FitWindow()
    {
        var isWide = Screen.Width * 100 / Screen.Height >= WideScreen;
        var inset = new Vector2(isWide ? -.1f * Object.Rect.Size.X : 0, 0);
        if (bg.SizeDelta != inset) bg.SizeDelta = inset;
    }

    void Watch(NFUnit hero)
    {
        hero.OnUseSkill -= OnUseBigSkill;
        hero.OnUseSkill += OnUseBigSkill;
        hero.GetInfo()?.OnBaseAttackUnit -= OnCombo;
        hero.GetInfo()?.OnBaseAttackUnit += OnCombo;
    }

    void LoadDeadBall(NFRole hero, NFRole? opponent)
    {
        modelBallLife.selfLifeGo.playerName.Text = hero.userName;
        modelBallLife.otherLifeGo.playerName.Text = opponent?.userName ?? "";
        deadBallTip ??= deadBallTipTemplate.Create(shows).Get<DeadBallTips>()!;
        deadBallTip.Object.Active = false;
        if (opponent is not null) deadBallTip.Load(InfoOf(hero), InfoOf(opponent));
        StartRoutine(_DeadModelColorTask());

        static DeadBallInfo InfoOf(NFRole role) =>
            DeadBallInfo.Of(role.userInfo.name ?? "", role.userInfo.head == 0 ? GetHead(role.roleid) : GetToolIcon(role.userInfo.head), role.userInfo.headbox);
    }

    void OpenBossRaid(NFRole hero)
    {
        bossBoxBg.Active = true;
        ShowBossBoxes(0);
        starControl?.HidePlayers();
        hero.OnMyDestroy -= _StopAllSkillItem;
        hero.OnMyDestroy += _StopAllSkillItem;
    }

    /// <summary>A box of the raid's beast has reached the counter.</summary>
    public void CountBossBox() => ShowBossBoxes(bossBoxCount + 1);

    void ShowBossBoxes(int count)
    {
        bossBoxCount = count;
        bossBoxes.Text = $"x{count}";
    }

    void _StopAllSkillItem(NFDestroyEvent? e)
    {
        downUIController.StopAllSkillItem();
        _stopUse = true;
    }

    void OpenSpectating()
    {
        replayMask.Active = IsSpectating;
        replaySpeed.Object.Active = ZUserData.instance!.isReplay;
        if (ZUserData.instance.isWatch) watchingChatPanel ??= ZUITool.instance?.Open<WatchingChatPanel>();
    }

    void SetReplaySpeed(int speed)
    {
        NFFightSave.speed = speed;
        replaySpeedRichLabel.Text = $"{speed}X";
    }

    /// <summary>A star that a hero loses is a point for the other side.</summary>
    void StarShowAnim(NFRole role, int stars)
    {
        if (!IsRaid) starControl?.FlyShowNum(role, role == Hero ? GameStarControl.Right : GameStarControl.Left, stars);
    }
}
