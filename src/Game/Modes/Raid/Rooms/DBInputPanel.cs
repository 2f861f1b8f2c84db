/*
 * Asks for one line of text and hands it to the caller's callback. Load picks the free or the
 * numeric field, and Shown finds it again by which one is active. The no button closes the panel
 * without calling back.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Asks for a room's name or password.</summary>
public sealed class DBInputPanel : DBPanelBase
{
    public enum InputType { 自由, 数字 }

    const int ShortestPassword = 3;

    public Label text_title = null!;
    public Button btn_yes = null!, btn_no = null!;
    public InputField inputName = null!, inputNum = null!;

    Action<string>? action;

    InputField Shown => inputNum.Object.Active ? inputNum : inputName;

    /// <param name="action">Gets what the player has written.</param>
    public void Load(string title, string text, InputType type, Action<string> action)
    {
        this.action = action;
        Open();
        text_title.Text = title;
        inputName.Object.Active = type == InputType.自由;
        inputNum.Object.Active = type == InputType.数字;
        Shown.Text = text;
        Shown.Focus();
    }

    protected override void OnWake()
    {
        base.OnWake();
        btn_no.Clicked += () => Close();
        btn_yes.Clicked += ClickYes;
    }

    void ClickYes()
    {
        var text = Shown.Text;
        // "12" keeps the panel open and "123" passes. An empty number also ends here, so this
        // dialog can't return an empty password.
        if (Shown == inputNum && text.Length < ShortestPassword) Ui.ShowMessage("请输入3-6位的数字密码");
        else if (text.Length == 0) Ui.ShowMessage("输入内容为空");
        else
        {
            // The panel closes first, so the callback may open it again without having it shut
            // afterwards.
            Close();
            action?.Invoke(text);
        }
    }
}
