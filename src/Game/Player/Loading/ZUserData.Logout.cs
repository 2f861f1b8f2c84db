using System.Reflection;

namespace Keepfall.Game;

/// <summary>The state of the login, the logout, and quitting the game.</summary>
public sealed partial class ZUserData
{
    [KeptAtLogout] ZGameDialog? closeDialog;
    [KeptAtLogout] bool isRecordLoginTime;

    // Set by the login screens.
    public bool isLogin, isSwitchAccount, bangdingPhone;
    public string PhoneNumber = "";
    [KeptAtLogout] public int loginType, payType;

    static Action? resetStatics;

    /// <summary>In server time.</summary>
    [field: KeptAtLogout] public DateTime loginTime { get; set; }

    /// <summary>Sets <see cref="loginTime"/> at the first call in a run of the game.</summary>
    public void RecordLoginTime()
    {
        if (isRecordLoginTime) return;
        isRecordLoginTime = true;
        FlushLoginTime();
    }

    public void FlushLoginTime() => loginTime = GamePara.GetServerTime();

    /// <summary>Logs out, and lets the player choose an account.</summary>
    public void BackToLoginWidget() => BackToLoginWidget(null);

    /// <param name="reason">Shown on the login screen if the player didn't ask to log out.</param>
    public void BackToLoginWidget(string? reason)
    {
        LoginWidget.StoreAgreement(false);
        LogInAgain(reason);
        isSwitchAccount = true;
        WXSDKTool.loginOK = false;
    }

    /// <summary>Closes the connections, clears the player's data and returns to the login screen, where the same account logs in by itself.</summary>
    /// <param name="reason">Shown there.</param>
    public void LogInAgain(string? reason = null)
    {
        if (VServer.current is { } hub)
        {
            hub.StopHeart();
            hub.manager.Leave();
            hub.fightServer?.Leave();
            TServer.instance?.Leave();
            MainTalkServer.instance?.Leave();
        }
        Settings.Save();
        ForgetPlayer();
        VLaunch.LoadLevel(LoadingWidget.LoginScene);
        if (VLaunch.instance is { } launcher) launcher.StartRoutine(launcher.WaitCloseButton(reason));
    }

    /// <summary>Asks whether to quit the game.</summary>
    public void Exit()
    {
        if (closeDialog.Live() is { Running: true }) return;
        closeDialog = ZUITool.instance?.DialogOpen("确定退出游戏？", Quit, () => closeDialog = null, cancelBtn: true);

        void Quit()
        {
            closeDialog = null;
            WXSDKTool.Exit();
        }
    }

    void ForgetPlayer()
    {
        StopRoutines();
        // Copies all fields from a new instance, so that no field of a new feature can be forgotten.
        var blank = new ZUserData();
        foreach (var field in typeof(ZUserData).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            if (!field.IsDefined(typeof(KeptAtLogoutAttribute))) field.SetValue(this, field.GetValue(blank));

        Novice.instance?.Close();
        Novice.ClearGuideIdList();
        MainTalkServer.instance?.talkMsgCache.Clear();
        (VServer.current?.manager.proto as VNETProtocol)?.ForgetPlayer();
        LoadingConfig.StopMatch();
        WXSDKTool.myPaySuccessTask?.Stop();
        ZUITool.instance?.ForgetPlayer();
        resetStatics?.Invoke();
    }
}
