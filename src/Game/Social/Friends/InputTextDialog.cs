/*
 * Shows one dialog that asks for a line of text and hands the result to a callback. The static
 * opener loads it with a language text split at "|" and keeps the callback in _confirmAction.
 * Confirming trims the input, refuses it with a message while HasPB flags it, and otherwise closes
 * and calls back; the mask button closes without calling back.
 */
namespace Keepfall.Game;

/// <summary>Asks for a line of text.</summary>
public sealed class InputTextDialog : DialogBase<InputTextDialog>
{
    const int BannedWord = 204;

    public Label titleText = null!, hintText = null!, placeholderText = null!;
    public Button confirmBut = null!, maskBut = null!;
    public InputField inputField = null!;

    Action<string>? _confirmAction;

    /// <summary>Does nothing while one is open.</summary>
    /// <param name="languageId">A text "title|hint|placeholder".</param>
    /// <param name="confirm">Gets the text; the placeholder if the player types nothing.</param>
    public static void OpenInputTextDialog(int languageId, Action<string> confirm) => Next()?._Load(languageId, confirm);

    protected override void OnWake()
    {
        confirmBut.AddListener(_Confirm);
        maskBut.AddListener(Close);
    }

    void _Load(int languageId, Action<string> confirm)
    {
        Load();
        _confirmAction = confirm;
        var parts = Language.Get(languageId).Split('|');
        titleText.Text = parts[0];
        // Missing parts become empty, so "title|hint" leaves no placeholder, and confirming
        // without input then passes on an empty string.
        hintText.Text = parts.ElementAtOrDefault(1) ?? "";
        placeholderText.Text = parts.ElementAtOrDefault(2) ?? "";
        inputField.Text = "";
        inputField.Focus();
    }

    void _Confirm()
    {
        var text = inputField.Text.Trim();
        if (text.HasPB())
        {
            ZUITool.instance?.ShowMessage(Language.Get(BannedWord));
            return;
        }
        Close();
        // The text is trimmed already, so typing only spaces also yields the placeholder.
        _confirmAction?.Invoke(text.Length > 0 ? text : placeholderText.Text);
    }
}
