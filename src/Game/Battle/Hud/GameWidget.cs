using System.Numerics;

namespace Keepfall.Game;

/// <summary>The fight screen.</summary>
public sealed class GameWidget : ZWidget<GameWidget>
{
    // PENDING(hud): these are the members that the fight, the hero and the player's control use.
    public UiRect? bg;
    public FightTopUI? fightTopUI;
    public GWDownUiController? downUIController;
    public InjuryTip? injuryTip;
    public Particles? winPs, koPs;

    /// <summary>A template with an <see cref="NFActionMount_03000Link"/>.</summary>
    public Template? link;

    /// <summary>The fight's speed over the death show, both from 0 to 1.</summary>
    public KeyedCurve dieSpeedCurve = new(new CurveKey(0, 1), new CurveKey(.15f, .15f), new CurveKey(.75f, .15f), new CurveKey(1, 1));

    /// <summary>The result screen while it is open.</summary>
    [RunTime] public Component? fightResult;

    // PENDING(hud): raise these while a skill button is dragged.
    public QelEvent<NFSkillInfo, Vector2>? OnNewStartDrag, OnNewDrag, OnNewEndDrag;
    public QelEvent<NFSkillInfo>? OnNewCancelDrag;

    // PENDING(hud): the end of each fight type, and the prizes. This shows only the outcome.
    protected override void OnStart() => NFFight.current?.OnFightEnd += data =>
    {
        var (own, other) = (NFController.current?.role, NFFight.current.allRoles.Find(static role => !role.IsControlled));
        if (own is null || other is null) return;
        var screen = ZUITool.instance?.ShowFightResult(
            null, own.userName, NFRole.Stars - own.hpStar, other.userName, NFRole.Stars - other.hpStar, data.GetVal("isWin", 0), 0, null, []);
        screen?.OnClose += () => ResultPanel.Load(data);
        fightResult = screen;
    };

    public void HiddenUI(float time) { }

    public void SetLockTipStatus(bool shown) { }

    public void FightPigHidden() { }

    public void ShowFlyCtrl(bool shown) { }

    public void SetSignByPos(Vector3 fightPoint) { }

    /// <summary>Returns what closes the mask.</summary>
    public Action? BeginDarkMask(Func<Vector3> position, float radius) => null;

    // PENDING(hud): fade the red warning circle in and out.
    public void ShowRedCircleTip(float enterTime, float exitTime, float delay, float strength) { }

    /// <summary>Whether the move pad and the movement keys drive the hero.</summary>
    [RunTime] public bool isCanKeyboard = true;

    // PENDING(hud): also switch downUIController.moveController.
    public void SetMoveControl(bool on) => isCanKeyboard = on;
}
