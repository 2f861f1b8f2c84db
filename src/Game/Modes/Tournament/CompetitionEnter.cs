namespace Keepfall.Game;

/// <summary>The entry to modes that cost tickets. It says from which points on two can fight against two.</summary>
public sealed class CompetitionEnter : Component
{
    public UiRect dialog = null!;
    public Button maskBtn = null!;
    public Label userTicketCount = null!;

    /// <summary>What a fight costs, as the template says it.</summary>
    public Label costTicket = null!;

    /// <summary>The points that are needed, on a line that shows while the player hasn't got them.</summary>
    public Label unLockLabel01 = null!;

    /// <summary>On a line that never shows.</summary>
    public Label unLockLabel02 = null!;

    public void Open()
    {
        ZSoundTool.PlaySound("Panel_Open");
        Object.Active = true;
        Load();
        dialog.Tween(Prop.ScaleX, 1, .2f);
    }

    public void OnClickMaskBtn()
    {
        ZSoundTool.PlaySound("Panel_Close");
        dialog.Tween(Prop.ScaleX, 0, .1f).WhenDone(() => Object.Active = false);
    }

    protected override void OnWake() => maskBtn.Clicked += OnClickMaskBtn;

    void Load()
    {
        var needed = GamePara.gameConfig.GetVal("unlock2v2", 0);
        userTicketCount.Text = $"{(ZUserData.instance?.userInfo).GetVal("tickets", 0)}";
        unLockLabel01.Text = $"{needed}";
        unLockLabel02.Object.Parent!.Active = false;
        unLockLabel01.Object.Parent!.Active = (ZUserData.instance?.GetMaxWeiWang() ?? 0) < needed;
    }
}
