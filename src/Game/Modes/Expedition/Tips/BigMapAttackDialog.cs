namespace Keepfall.Game;

/// <summary>Offers to attack a castle or a monster, and tells beside it who defends it and what a victory brings.</summary>
public sealed class BigMapAttackDialog : BigMapTipBase
{
    const float LeaveTime = .3f;

    public Button attackBt = null!;
    public Label attackName = null!, action = null!, number = null!;
    public Image icon = null!;
    public BigMapAttackInfoDialog infoDialog = null!;

    /// <param name="way">The stamina for the way there.</param>
    public void Load(UiRect target, LatticeMapData enemy, int way)
    {
        var isCastle = enemy.latticeMapType == LatticeMapType.Castle;
        attackName.Text = enemy.dataHt.GetVal("name", "");
        action.Text = isCastle ? "攻城" : "进攻";
        icon.Sprite = ZResTool.GetToolIcon(isCastle ? ItemId.SiegeToken : ItemId.ExpeditionStamina);
        number.Text = $"x{(isCastle ? enemy.ap : enemy.ap + way)}";
        infoDialog.Load(enemy, way);
        Load(target);
        // On the side that has room.
        var left = dialog.LocalPosition.X + dialog.Size.X / 2 > Object.Rect.Area.Max.X - infoDialog.Room;
        infoDialog.ShowAnim(left);
        ShowLog(!left);
    }

    protected override void Leave(Action then)
    {
        infoDialog.CloseAnim(LeaveTime);
        dialog.StopTweens();
        dialog.Tween(Prop.Zoom, 0, LeaveTime).WhenDone(() => base.Leave(then));
    }

    protected override void OnWake()
    {
        base.OnWake();
        attackBt.Clicked += ClickSuceess;
    }

    protected override void OnDestroy() => ShowLog(true);

    /// <summary>The log at the left edge would look out from behind the panel.</summary>
    static void ShowLog(bool shown) => (ZWidgetBase.current as BigMapWidget)?.infoController.Object.Active = shown;
}
