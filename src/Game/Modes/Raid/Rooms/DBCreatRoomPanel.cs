/*
 * Collects name, grade limit, password and matching for a new raid room and sends them to the
 * server. Small dialogs supply the values, and each setter stores its value together with what the
 * player sees. The name has no field of its own: its label holds it. When the server accepts the
 * room, the widget changes to the room panel.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The form for a room of one's own.</summary>
public sealed class DBCreatRoomPanel : DBPanelBase
{
    const string NoPassword = "无密码";

    static readonly Color chosen = Color.White, other = Color.Parse("#868686");

    public DBInputPanel panel_input = null!;
    public DBLevelLimitList limits = null!;
    public Button btn_changeName = null!, btn_changeLimit = null!, btn_changePassword = null!, btn_creatRoom = null!, btn_canMatch = null!, btn_unMatch = null!;
    public Label text_roomName = null!, text_levelLimit = null!, text_password = null!;

    /// <summary>The looks of the chosen button and of the other one.</summary>
    public Sprite canMatch = null!, unMatch = null!;

    string password = "";
    int levelLimit = 1, canMatchNum;

    public override void Open()
    {
        base.Open();
        // Only the password starts afresh at each opening; name, limit and matching are set up in
        // OnWake and keep the player's last choice.
        SetPassword("");
    }

    protected override void OnWake()
    {
        base.OnWake();
        text_roomName.Text = Player.GetUser().GetVal("name", "");
        SetLimit(1);
        SetMatching(true);
        // The dialog starts with the present text, and its answer is written straight to the label
        // that ClickCreatRoom reads.
        btn_changeName.AddListener(() => panel_input.Load("修改房间名", text_roomName.Text, DBInputPanel.InputType.自由, name => text_roomName.Text = name));
        btn_changePassword.AddListener(() => panel_input.Load("修改密码", password, DBInputPanel.InputType.数字, SetPassword));
        btn_changeLimit.AddListener(() => limits.Open(LimitText, SetLimit));
        btn_canMatch.AddListener(() => SetMatching(true));
        btn_unMatch.AddListener(() => SetMatching(false));
        btn_creatRoom.AddListener(ClickCreatRoom);
    }

    /// <summary>
    /// Entry 1 is no limit, and the others read one lower than their number: entry 5 reads "4级以上",
    /// while 5 is what gets sent.
    /// </summary>
    static string LimitText(int index) => index == 1 ? "无限制" : $"{index - 1}级以上";

    void SetLimit(int index)
    {
        levelLimit = index;
        text_levelLimit.Text = LimitText(index);
    }

    void SetPassword(string text)
    {
        // The plain text is kept apart from the label, so the words for "no password" are never
        // sent as one.
        password = text;
        text_password.Text = text.Length == 0 ? NoPassword : text;
    }

    void SetMatching(bool on)
    {
        canMatchNum = on ? 1 : 0;
        // Both buttons are redrawn each time, so exactly one of them looks chosen.
        Show(btn_canMatch, on);
        Show(btn_unMatch, !on);

        void Show(Button button, bool isChosen)
        {
            button.Get<Image>()!.Sprite = isChosen ? canMatch : unMatch;
            button.Object.FindBelow<Text>(inactiveToo: true)!.Color = isChosen ? chosen : other;
        }
    }

    void ClickCreatRoom() => ZServer.instance?.Call("CreateBossRoom", (code, _) =>
    {
        // Any other code leaves the form open with its values, so the player can try again.
        if (code == 0) DBWidget.instance?.OpenRoomPanel();
    }, text_roomName.Text, levelLimit, password, canMatchNum);
}
