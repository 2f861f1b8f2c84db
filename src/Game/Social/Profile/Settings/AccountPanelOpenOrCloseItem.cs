namespace Keepfall.Game;

/// <summary>A switch for what others may do. If the server refuses it, it slides back.</summary>
public sealed class AccountPanelOpenOrCloseItem : Component
{
    /// <summary>The call of each switch, and the key in the user record by which the server tells its state.</summary>
    static readonly Dictionary<OpenOrCloseType, (string Call, string Key, LanguageValueType Help)> switches = new()
    {
        [OpenOrCloseType.Apply] = ("isApply", "apply", LanguageValueType.设置界面接受好友信息提示解释),
        [OpenOrCloseType.Fight] = ("isFight", "fight", LanguageValueType.设置界面接受好友约战提示解释),
        [OpenOrCloseType.UserInfo] = ("IsOpenUserdata", "is_open_userdata", LanguageValueType.设置界面个人信息权限提示解释),
    };

    public OpenOrCloseType currentType;
    public Toggle toggle = null!;
    public Button helpBt = null!;

    bool IsOn
    {
        get => ZUserData.instance!.GetUser().GetVal(switches[currentType].Key, currentType == OpenOrCloseType.UserInfo ? 1 : 0) == 1;
        set => ZUserData.instance!.GetUser()[switches[currentType].Key] = value ? 1 : 0;
    }

    protected override void OnWake()
    {
        helpBt.AddToolDialogClick(switches[currentType].Help);
        toggle.On = IsOn;
        toggle.Changed += Change;
    }

    void Change(bool on)
    {
        if (on != IsOn) ZServer.instance!.CallWithoutMask(switches[currentType].Call, (code, _) =>
        {
            if (code == 0) IsOn = on;
            this.Live()?.toggle.On = IsOn;
        }, on ? 1 : 0);
    }
}
