using System.Collections;

namespace Keepfall.Game;

/// <summary>The login screen. Until the game is ready, its loading picture lies over everything and shows how far it is.</summary>
public sealed class LoginWidget : ZWidget<LoginWidget>
{
    const string Home = "mainScene", Invitation = "点击任意位置进入游戏";

    bool entering;

    /// <summary>The servers on which the account has a player.</summary>
    public static int ROLE_COUNT;

    public CanvasGroup? loading;
    public Slider? progress;
    public Text? num;
    public Text? enterText;
    public Text? versionLabel;
    public SceneObject? serverBtn;

    /// <summary>Everything that isn't another button: a tap enters the game.</summary>
    public Button? bgBtn;

    /// <summary>What the login is doing just now.</summary>
    public string Status { get; private set; } = "";

    /// <summary>The answer to "MLogin": a code and the player's record.</summary>
    public event Action<int, object?>? OnLogin;

    public static void ShowMsg(string text)
    {
        if (instance is not { } open) return;
        open.Status = text;
        open.enterText?.Text = text;
        open.num?.Text = text;
    }

    public void LoginLogicCallBack(int code, object? data)
    {
        entering = false;
        ZUITool.instance?.HiddenStatusMask();
        OnLogin?.Invoke(code, data);
        if (code == 0)
        {
            VLaunch.LoadLevel(Home);
            return;
        }
        ShowMsg(Invitation);
        ZUITool.instance?.ShowMessage(data as string ?? "登录失败，请稍后重试");
    }

    /// <summary>Lets the player choose another account.</summary>
    public void OnClickXuanZhuan() => Status = "";

    public void ShowEnterText() => ShowMsg(Invitation);

    public void ShowServerBtn(bool show) => serverBtn?.Active = show;

    /// <summary>Shows the progress bar; nothing else can be touched meanwhile.</summary>
    public void ActiveProgress() => ShowLoading(true);

    /// <param name="part">From 0 to 1.</param>
    public void Progress(float part, string text)
    {
        progress?.Part = part;
        num?.Text = text;
    }

    /// <summary>Hides the progress bar, if nothing more is to come.</summary>
    public void UnActiveProgress()
    {
        if (VLaunch.instance is { iscomplete: 0 }) return;
        ShowLoading(false);
        ShowMsg(Invitation);
    }

    /// <summary>Logs in with the account of this installation and goes home.</summary>
    public void EnterGame()
    {
        if (entering || VLaunch.instance is { iscomplete: 0 }) return;
        if (VServer.current is not { } hub)
        {
            VLaunch.LoadLevel(Home);
            return;
        }
        entering = true;
        var account = GuestAccount.Open();
        hub.uid = account.Id;
        hub.token = account.Secret;
        hub.ConnectLogic((code, data) =>
        {
            if (code == 0) hub.LoginLogic(data is "OK_REGISTER");
            else LoginLogicCallBack(code, data);
        });
    }

    protected override void OnStart()
    {
        VServer.current?.StopHeart();
        versionLabel?.Text = "版本号: v" + Device.Version;
        ShowServerBtn(false);
        ZSoundTool.PlayMusic(ZSoundTool.S_main2);
        if (VLaunch.instance is { iscomplete: 0 }) StartRoutine(LoadTask());
        else UnActiveProgress();
    }

    /// <summary>Patches go before everything else: they may change what follows.</summary>
    IEnumerator LoadTask()
    {
        ActiveProgress();
        while (HotFixManager.instance is { process: < 1 }) yield return null;
        MainServer.instance?.GetServerInfo(VLaunch.instance!.GetServerInfo);
    }

    void ShowLoading(bool show)
    {
        bgBtn?.Interactable = !show;
        if (loading is null) return;
        loading.StopTweens();
        loading.BlocksRaycasts = show;
        if (show) loading.Alpha = 1;
        else loading.Tween(Prop.GroupAlpha, 0, .5f);
    }
}
