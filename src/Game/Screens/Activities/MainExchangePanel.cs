/*
 * Opens a dialog for a gift code, looks the code up and hands it with its prizes to the caller's
 * callBack; claiming them is left to that caller.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Asks for a code and what it brings.</summary>
public sealed class MainExchangePanel : DialogBase<MainExchangePanel>
{
    const int HintText = 1361;

    public InputField input = null!;
    public Label content = null!;

    /// <summary>Gets a code that exists, and its prizes.</summary>
    Action<string, string>? callBack;

    public static void OpenMainExChangePanel(Action<string, string> callBack)
    {
        // Without a dialog from Next, nothing opens and callBack is never called.
        if (Next() is not { } dialog) return;
        dialog.callBack = callBack;
        dialog.Load();
    }

    public override void Load(bool anim = true, bool sound = true)
    {
        base.Load(anim, sound);
        content.Text = Language.Get(HintText);
        input.Text = "";
    }

    public void Exchange()
    {
        var code = input.Text.Trim();
        if (code.Length == 0) Ui.ShowMessage("兑换码不能为空");
        else Player.GetCodeInfo(code, award =>
        {
            // The dialog may be closed before the answer comes; the code is then dropped.
            if (Destroyed) return;
            callBack?.Invoke(code, award);
            Close();
        });
    }
}
