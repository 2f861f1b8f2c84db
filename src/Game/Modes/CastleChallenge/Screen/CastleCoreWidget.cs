using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The screen of the fights for the castle's core. This file has its panels, its keys and its way in and out; the others have energy and cards, placing
/// and removing parts, special cards, the timeline, the bosses, and what the tutorial holds on to.
/// </summary>
public sealed partial class CastleCoreWidget : ZWidget<CastleCoreWidget>
{
    /// <summary>From this width, in percent of the height, the controls move in from the window's edges, by so many canvas units in all.</summary>
    const int WideScreen = 179, WideMargin = 200;

    const float PanelTime = .3f;

    /// <summary>Where the arrows of a road stand, in canvas units from the right edge, and how long they nudge and stay.</summary>
    const float TipNudge = -20, TipNudgeTime = .5f, TipTime = 3.5f, TipFade = .3f;
    const int TipNudges = 7;

    static CastleCoreController? Mode => CastleCoreController.Current;

    /// <summary>The bars that slide in from above and below.</summary>
    public UiRect topRect = null!, downRect = null!;

    /// <summary>Holds what lies at the edges of the upper bar.</summary>
    public UiRect scaleRectTrans = null!;

    public CastleCoreStartShow? startShow;
    public CastleCoreField fieldArea = null!;

    public Button palySpeedButton = null!, gameActionButton = null!, exitButton = null!, returnGameButton = null!;
    public Label speedText = null!;
    public SceneObject gameActionPanel = null!;
    public UiRect gameActionShowPanel = null!;

    /// <summary>Puts back what was chosen; Esc presses it.</summary>
    public Button cancelButton = null!;

    public Image roleHeadImage = null!, hpImage = null!;
    public Label hpText = null!;

    /// <summary>The arrow at the right end of a road, and where arrows go.</summary>
    public Image enemyTipTemplate = null!;
    public UiRect enemyTipPanelRect = null!;

    /// <summary>The bars are in view.</summary>
    [RunTime] public bool uiState { get; private set; }

    /// <summary>1, 2 or 4. Fights begin at double speed.</summary>
    [RunTime] public int currentPlaySpeed { get; private set; } = 2;

    /// <summary>The canvas that the screen is on.</summary>
    public Canvas parentCanvas => field ??= Object.FindAbove<Canvas>()!;

    /// <summary>Leaves the fight for the map of levels.</summary>
    public static void GoToMap() => NFFight.GoHome(NFFight.Jump(SystemType.战塔大作战));

    public override void Open()
    {
        base.Open();
        if (Mode is not { } mode) return;
        AddDragShowRect();
        AddCastleItem(mode);
        InitCommonItem();
        InitSkillItem(mode);
        if (mode.LevelType == CastleCoreController.Endless) InitEndLessLevel(mode);
        else InitNormalLevel(mode);
        mode.OnWillCreateEnemy += OnWillCreateEnemy;
        mode.BackServant?.OnHPChanged += OnHpChanged;
        OnHpChanged(0);
        if (NFController.current?.role.Live() is { } hero)
            roleHeadImage.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.playerhead, GamePara.GetHead(hero.templateId!));

        curEnergy = GamePara.pve_enegry_start;
        RefreshEnergyText();
        energyTask = this.StartQelTask(UpdateEnergyTask());
        SetPlaySpeed(currentPlaySpeed);
        if (Screen.Width * 100 / Screen.Height >= WideScreen) scaleRectTrans.SizeDelta -= new Vector2(WideMargin, 0);
        HiddenUI(0);
        startShow?.Launch();
    }

    /// <summary>Slides the bars in.</summary>
    /// <param name="time">Seconds; 0 shows them at once.</param>
    public void ShowUI(float time) => Slide(true, time);

    public void HiddenUI(float time) => Slide(false, time);

    public void OnClickPlaySpeedButton()
    {
        ZSoundTool.PlaySound("Btn_SetOn");
        SetPlaySpeed(currentPlaySpeed switch { 1 => 2, 2 => 4, _ => 1 });
    }

    public void OnClickGameActionButton()
    {
        if (startShow is { startOver: false } || Mode is not { IsOver: false }) return;
        ZSoundTool.PlaySound("Btn_SetOn");
        gameActionPanel.Active = true;
        gameActionShowPanel.LocalScale = default;
        gameActionShowPanel.Tween(Prop.Zoom, 1, PanelTime).With(Ease.BackOut).Unscaled();
        if (!ignoreNovicePause) Mode?.PauseRoutine = true;
    }

    public void OnClickReturnGameButton()
    {
        ZSoundTool.PlaySound("Btn_TagSwitch");
        ClosePause();
    }

    /// <summary>Leaves the level at once. An endless run ends and counts.</summary>
    public void OnClickExitButton()
    {
        ZSoundTool.PlaySound("Btn_TagSwitch");
        if (Mode is not { } mode) return;
        if (mode.LevelType == CastleCoreController.Endless)
        {
            mode.endlessExit = true;
            ClosePause();
            return;
        }
        CastleChallageSelectLevelWidget.ReturnTo(mode.castleCoreId);
        GoToMap();
    }

    protected override void OnWake()
    {
        base.OnWake();
        gameActionPanel.Active = false;
        announceRest = centerTipPanel.Object.Rect.AnchoredPosition.Y;
        App.FocusChanged += FocusChanged;
        fieldArea.Pressed += OnFieldPressed;
        fieldArea.Released += OnFieldReleased;
        palySpeedButton.Clicked += OnClickPlaySpeedButton;
        gameActionButton.Clicked += OnClickGameActionButton;
        returnGameButton.Clicked += OnClickReturnGameButton;
        exitButton.Clicked += OnClickExitButton;
        cancelButton.Clicked += () => SetSelectOperation(CurrentOperationType.None);
        castleAction_RemoveButton.Clicked += CastleAction_RemoveButton_OnClick;
        actionPanelButton.Clicked += OnClickActionPanel;
        cancelButton.Object.Active = castleAction_ShowPanel.Object.Active = false;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        App.FocusChanged -= FocusChanged;
        energyTask?.Stop();
        DropPreview();
        NFSkillTips.current?.Clear();
        if (Mode is not { } mode) return;
        mode.OnWillCreateEnemy -= OnWillCreateEnemy;
        mode.BackServant?.OnHPChanged -= OnHpChanged;
    }

    protected override void OnFrame()
    {
        if (Mode is not { } mode || NFMap.current is null) return;
        FollowCastle();
        FollowPointer();
        ShowBosses();
        ShowTimeline(mode);
    }

    void SetPlaySpeed(int speed)
    {
        currentPlaySpeed = speed;
        speedText.Text = $"{speed}x";
        QelFixedUpdateManager.current?.newGuiderTimeScale = speed;
    }

    void ClosePause()
    {
        gameActionShowPanel.Tween(Prop.Zoom, 0, PanelTime).Unscaled().WhenDone(() =>
        {
            gameActionPanel.Active = false;
            if (!ignoreNovicePause) Mode?.PauseRoutine = false;
        });
    }

    void FocusChanged(bool hasFocus)
    {
        if (!hasFocus && Mode is { PauseRoutine: false }) OnClickGameActionButton();
    }

    void Slide(bool on, float time)
    {
        var (top, down) = on ? (0, 0) : (topRect.Size.Y, -downRect.Size.Y);
        if (time > 0)
        {
            topRect.Tween(Prop.AnchoredY, top, time).With(Ease.QuadOut);
            downRect.Tween(Prop.AnchoredY, down, time).With(Ease.QuadOut).WhenDone(() => uiState = on);
            return;
        }
        topRect.SetAnchoredPosY(top);
        downRect.SetAnchoredPosY(down);
        uiState = on;
    }

    void OnHpChanged(float change)
    {
        if (Mode?.BackServant is not { } core) return;
        var hp = core.hp <= 1 ? 0 : core.hp;
        hpImage.FillAmount = hp / core.maxHp;
        hpText.Text = $"{(int)hp}/{(int)core.maxHp}";
    }

    /// <summary>An arrow nudges at the end of the road on which monsters will come.</summary>
    void OnWillCreateEnemy(CastleCoreController.RoadType road)
    {
        var tip = enemyTipTemplate.CopyShown(enemyTipPanelRect.Object);
        var height = enemyTipPanelRect.PointFromWorld(TrasformTool.WorldPostionToCanvas(new(0, CastleCoreController.RoadY(road), 0), parentCanvas)).Y;
        tip.Rect.LocalPosition = tip.Rect.LocalPosition with { Y = height };
        var rest = tip.Rect.AnchoredPosition.X;
        tip.Rect.Tween(Prop.AnchoredX, rest + TipNudge, TipNudgeTime).Repeat(TipNudges, LoopKind.Yoyo);
        tip.Tween(Prop.Alpha, 0, TipFade).After(TipTime - TipFade).WhenDone(tip.Object.Destroy);
    }
}
