using System.Collections;

namespace Keepfall.Game;

/// <summary>The login screen. It asks for consent, logs the account in, shows the launcher's progress and waits for the tap that enters the game.</summary>
public sealed partial class LoginWidget : ZWidget<LoginWidget>
{
    public const string ConsentKey = "isAgreeXieYi";

    const string Invitation = "点击任意位置进入游戏", Agreement = "isToggle";

    /// <summary>The number of servers on which the account has a player.</summary>
    public static int ROLE_COUNT;

    /// <summary>Covers the whole screen behind the other buttons.</summary>
    public Button bgBtn = null!;

    /// <summary>The login buttons, inside <see cref="thirdLoginBtn"/>.</summary>
    public Button wxTestBtn = null!, QQTestBtn = null!, UTestBtn = null!, VerifyCodeTestBtn = null!, appleBtn = null!;

    public SceneObject thirdLoginBtn = null!, btnParent = null!, serverBtn = null!, xieyiObj = null!;

    /// <summary>The button that switches the account.</summary>
    public SceneObject xuanzhuan = null!;

    /// <summary>Active together with the invitation to enter.</summary>
    public SceneObject tempSdk = null!;

    /// <summary>The box for agreeing to the terms.</summary>
    public Toggle isOnclickAgree = null!;

    public Text enterText = null!, versionLabel = null!, num = null!;
    public SceneObject progressParent = null!;
    public Slider progress = null!;

    /// <summary>Follows the end of the bar's fill.</summary>
    public UiRect light0 = null!;

    public XieYiDialog xieYiDialog = null!;
    public ServerListDialog serverListDialog = null!;

    /// <summary>If set, a tap runs this instead of entering the game.</summary>
    Action? tapInstead;

    /// <summary>The text about the present step of the login.</summary>
    public string Status => enterText.Text;

    SceneObject EnterLine => enterText.Object.Parent!;

    /// <summary>Before an account has logged in it is what the player has agreed to for the first one.</summary>
    static string AgreementKey => VServer.current?.uid + Agreement;

    static bool HasAgreed => Settings.Int(AgreementKey) == 1;

    static bool IsLoggedIn => ZUserData.instance is { isLogin: true };

    public static void ShowMsg(string msg) => instance?.enterText.Text = msg;

    /// <summary>Whether the agreement box is ticked when the account comes back.</summary>
    public static void StoreAgreement(bool agreed)
    {
        Settings.Set(AgreementKey, agreed ? 1 : 0);
        Settings.Save();
    }

    public override void Open()
    {
        base.Open();
        VServer.current?.StopHeart();
        VServer.current?.StopThirdHeart();
        StartRoutine(LoadTask());
    }

    /// <summary>Called when the player agrees in the consent dialog.</summary>
    public void TakeConsent()
    {
        StoreAgreement(isOnclickAgree.On = true);
        SDKInit();
    }

    /// <summary>Starts what needs the player's consent.</summary>
    public void SDKInit()
    {
        WXSDKTool.Request();
        Analytics.Start();
        ZLog.Init();
        ZLog.LogFirstEvent("device_active");
        WXSDKTool.UVerifyInit();
        WXSDKTool.current?.isUVerifyInit = true;
        WeskelSDKTool.Agree();
        ShowAccountButtons();
    }

    public void ShowAccountButtons()
    {
        thirdLoginBtn.Active = true;
        ShowInstalledProviders();
    }

    public void ShowInstalledProviders()
    {
        var offered = VServer.GetAppChannelId() != WXSDKTool.OwnLoginChannel;
        wxTestBtn.Object.Active = offered && WXSDKTool.current is { isHaveWX: true };
        QQTestBtn.Object.Active = offered && QQSDKTool.current is { IsInstall: true };
        UTestBtn.Object.Active &= offered;
        appleBtn.Object.Active &= offered;
    }

    /// <summary>The account may not play without a verified name. Each tap asks again, and the player can switch accounts.</summary>
    public void ShowRealNameRequired(Action ask)
    {
        thirdLoginBtn.Active = false;
        xuanzhuan.Active = true;
        tapInstead = ask;
    }

    /// <summary>An account is logged in. The launcher checks for updates, and then a tap enters the game.</summary>
    public void ShowEnterText()
    {
        ZUserData.instance?.isSwitchAccount = false;
        tapInstead = null;
        Settings.Set("HotFixTime", "0");
        Settings.Save();
        thirdLoginBtn.Active = false;
        xuanzhuan.Active = true;
        ShowServerBtn(ROLE_COUNT >= 2 || MainServer.instance?.server == ServerType.预发布服);
        if (Settings.Int(Agreement) == 1)
        {
            Settings.Set(Agreement, 0);
            StoreAgreement(isOnclickAgree.On);
        }
        isOnclickAgree.On = HasAgreed;
        enterText.StopTweens();
        enterText.Color = enterText.Color with { A = 1 };
        enterText.Tween(Prop.Alpha, .5f, 1).Repeat(kind: LoopKind.Yoyo);
        if (VLaunch.instance is { } launcher)
        {
            launcher.iscomplete = 0;
            ActiveProgress();
            Progress(0, "");
            MainServer.instance!.GetServerInfo(launcher.GetServerInfo, showMask: true);
        }
        else UnActiveProgress();
    }

    /// <summary>Lets the player choose another account. The stored token stays until another login replaces it.</summary>
    public void OnClickXuanZhuan()
    {
        isOnclickAgree.On = false;
        StoreAgreement(false);
        WXSDKTool.loginOK = false;
        VServer.current?.StopThirdHeart();
        ZUserData.instance?.isLogin = false;
        ZUserData.instance?.isSwitchAccount = true;
        tapInstead = null;
        Show(false, EnterLine, tempSdk, serverBtn, xuanzhuan, btnParent);
        ShowAccountButtons();
    }

    public void ShowServerBtn(bool show) => serverBtn.Active = show;

    public void ActiveProgress()
    {
        Show(false, btnParent, xuanzhuan, xieyiObj, EnterLine, tempSdk, loginDialog);
        progressParent.Active = true;
        bgBtn.Interactable = false;
    }

    /// <summary>Hides the progress bar, unless the launcher is still busy: the game can't be entered before its tables are loaded.</summary>
    public void UnActiveProgress()
    {
        if (VLaunch.instance is { iscomplete: 0 }) return;
        Show(IsLoggedIn, btnParent, xuanzhuan, EnterLine, tempSdk);
        xieyiObj.Active = true;
        progressParent.Active = false;
        bgBtn.Interactable = true;
        ShowMsg(Invitation);
        if (IsLoggedIn && VLaunch.instance is not null) preload ??= StartRoutine(HomePreload.Run());
    }

    /// <param name="part">From 0 to 1.</param>
    public void Progress(float part, string msg)
    {
        num.Text = msg;
        progress.Part = part;
        light0.AnchoredPosition = light0.AnchoredPosition with { X = (part - 1) * ((UiRect)progress.Transform).Size.X };
    }

    public void OpenServerListDialog() => serverListDialog.Open(MainServer.instance?.serverList ?? []);

    public void OnClickProtocol() => ZUITool.OpenURL(LegalTexts.Page(LegalTexts.TermsPath));

    public void OnClickPrivacy() => ZUITool.OpenURL(LegalTexts.Page(LegalTexts.PrivacyPath));

    public void OnClickAgeTip() => xieYiDialog.Open(true, XieYiDialog.AgeNotice);

    public void OnClickNotice() => ZUITool.instance?.OpenNoticeDialog();

    protected override void OnWake()
    {
        base.OnWake();
        wxTestBtn.Clicked += static () => WXSDKTool.current?.OnClickLogin();
        QQTestBtn.Clicked += static () => QQSDKTool.current?.LoginClick();
        UTestBtn.Clicked += static () => WXSDKTool.current?.OnClickUVerifyLogin();
        VerifyCodeTestBtn.Clicked += static () => WXSDKTool.current?.OnClickVerifyCodeBtn();
        appleBtn.Clicked += static () => WXSDKTool.current?.OnClickAppleBtn();
        isOnclickAgree.Changed += static on =>
        {
            if (on) ZLog.LogEvent("pre_Login", new() { ["step"] = "900011" });
        };
        MainServer.instance?.AddPBWords();
    }

    static void Show(bool show, params ReadOnlySpan<SceneObject> objects)
    {
        foreach (var shown in objects) shown.Active = show;
    }

    /// <summary>Waits for patches, because they may change the steps that follow.</summary>
    IEnumerator LoadTask()
    {
        const string Mask = "LoginWidget.LoadTask";
        Show(false, loginDialog, progressParent, selectServer.Object, EnterLine, tempSdk);
        accountInput.Text = ZUserData.Uid;
        versionLabel.Text = "版本号: v" + Device.Version;
        ZUITool.instance?.OpenWaitingMask(name: Mask);
        do yield return null;
        while (HotFixManager.instance is { process: < 1 });
        ZUITool.instance?.CloseWaitingMask(Mask);
        FixFinish();
    }

    void FixFinish()
    {
        isOnclickAgree.On = HasAgreed;
        if (Settings.Int(ConsentKey) == 1) SDKInit();
        else ZUITool.instance?.OpenMyXieYiDialog();
        btnParent.Active = false;
        if (ZUserData.instance is { isSwitchAccount: true }) ShowAccountButtons();
        else StartRoutine(myAutoLoginTask());
    }

    /// <summary>Waits for the consent and logs in with the stored token.</summary>
    IEnumerator myAutoLoginTask()
    {
        const string Mask = "LoginWidget.AutoLogin";
        thirdLoginBtn.Active = false;
        while (!Analytics.IsInitialised) yield return null;
        var token = Secrets.Text(WXSDKTool.TokenKey);
        if (token.Length == 0)
        {
            ShowAccountButtons();
            yield break;
        }
        thirdLoginBtn.Active = false;
        WXSDKTool.loginOK = Settings.Int(WXSDKTool.PhoneLoginKey) == 1;
        ZUITool.instance?.OpenWaitingMask(name: Mask);
        yield return WXSDKTool.Send(UserCentreCall.TokenLogin, [], WXSDKTool.loginOK, answer =>
        {
            ZUITool.instance?.CloseWaitingMask(Mask);
            WXSDKTool.current?.LoginCallBack(answer);
            if (answer.GetVal("code", -1) != 0) ShowAccountButtons();
        }, token);
    }
}
