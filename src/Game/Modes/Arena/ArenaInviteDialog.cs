using System.Collections;

namespace Keepfall.Game;

/// <summary>Calls the player to an arena whose master waits for a challenger.</summary>
public sealed class ArenaInviteDialog : Component
{
    public Button acceptButton = null!, cansleButton = null!;

    /// <summary>The backdrop; a click on it declines.</summary>
    public Button maskBtn = null!;

    /// <summary>What the arena has brought its master.</summary>
    public Label tipShowText = null!;

    Hashtable invitation = [];

    public void Open(Hashtable data)
    {
        invitation = data;
        tipShowText.Text = $"{data.GetVal("coin", 0)}金币";
        ZSoundTool.PlaySound("Panel_Open");
    }

    protected override void OnWake()
    {
        acceptButton.Clicked += () =>
        {
            Object.Destroy();
            ArenaMatchWidget.OpenWidget(invitation.GetVal("host", ""), invitation.GetVal("port", 0), invitation.GetVal("room_type", 0), invitation.GetVal("room_id", 0));
        };
        cansleButton.Clicked += Object.Destroy;
        maskBtn.Clicked += Object.Destroy;
    }
}
