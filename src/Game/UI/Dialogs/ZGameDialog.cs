namespace Keepfall.Game;

/// <summary>The dialog that asks the player to confirm something.</summary>
public class ZGameDialog : Component
{
    Action? confirm;
    Action? cancel;

    public string Message { get; private set; } = "";

    public string AffirmText { get; private set; } = "";

    public string CancelText { get; private set; } = "";

    public void Open(string message, Action? confirmAction, Action? cancelAction, bool canMaskCancel, bool canButCancel, string affirmStr, string cancelStr)
    {
        (Message, confirm, cancel, AffirmText, CancelText) = (message, confirmAction, cancelAction, affirmStr, cancelStr);
        MaskCancels = canMaskCancel;
        ButtonCancels = canButCancel;
    }

    public bool MaskCancels { get; private set; }

    public bool ButtonCancels { get; private set; }

    /// <summary>The confirm button; a second click does nothing.</summary>
    public void OnClickAffirmBtn()
    {
        var action = confirm;
        confirm = null;
        action?.Invoke();
        Close();
    }

    public void OnClickCancel()
    {
        Close();
        cancel?.Invoke();
    }

    public void Close() => Object.Destroy();
}
