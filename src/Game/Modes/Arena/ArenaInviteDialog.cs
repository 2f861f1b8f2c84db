using System.Collections;

namespace Keepfall.Game;

/// <summary>Calls the player to an arena whose master waits for a challenger.</summary>
public sealed class ArenaInviteDialog : Component
{
    const float ShrinkTime = .3f;

    public Button acceptButton = null!, cansleButton = null!;

    /// <summary>The backdrop; a click on it declines.</summary>
    public Button maskBtn = null!;

    /// <summary>The dialog's body.</summary>
    public UiRect dialogTrans = null!;

    /// <summary>The invitation, with what the arena has brought its master.</summary>
    public Label tipShowText = null!;

    Hashtable invitation = [];

    public void Open(Hashtable data)
    {
        invitation = data;
        tipShowText.Text = $"当前擂主奖励为<color=#e4cd7c>{data.GetVal("coin", 0)}金币</color>,获胜后更有机会获得大量金币";
        ZSoundTool.PlaySound("Panel_Open");
    }

    public void Close()
    {
        ZSoundTool.PlaySound("Panel_Close");
        dialogTrans.StopTweens();
        dialogTrans.Tween(Prop.Zoom, 0, ShrinkTime).WhenDone(Object.Destroy);
    }

    protected override void OnWake()
    {
        acceptButton.Clicked += () =>
        {
            Object.Destroy();
            ArenaMatchWidget.OpenWidget(
                invitation.GetVal("host", ""), invitation.GetVal("port", 0), invitation.GetVal("room_type", 0), invitation.GetVal("room_id", 0));
        };
        cansleButton.Clicked += Object.Destroy;
        maskBtn.Clicked += Object.Destroy;
    }
}
