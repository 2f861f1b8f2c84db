/*
 * Fades the dialog in on Load; the mask and the close button share one handler, which destroys the
 * object, so a closed dialog can't be loaded again.
 */
namespace Keepfall.Game;

/// <summary>The customer support dialog, with an address to copy.</summary>
public sealed class ConnectSupport : Component
{
    public CanvasGroup dialog = null!;
    public Button copy = null!, mask = null!, closeBt = null!;
    public Label address = null!;

    public void Load()
    {
        ZSoundTool.PlaySound("Panel_Open");
        dialog.FadeIn();
    }

    protected override void OnWake()
    {
        copy.Clicked += Copy;
        mask.Clicked += Close;
        closeBt.Clicked += Close;
    }

    void Copy()
    {
        ZSoundTool.PlaySound("Btn_TagSwitch");
        // The message appears only if CopyLine returns true and there is a ZUITool instance.
        if (Clipboard.CopyLine(address.Text)) ZUITool.instance?.ShowMessage("复制邮箱成功");
    }

    void Close()
    {
        ZSoundTool.PlaySound("Panel_Close");
        Object.Destroy();
    }
}
