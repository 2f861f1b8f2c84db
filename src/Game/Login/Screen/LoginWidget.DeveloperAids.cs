/*
 * Gives testers a login that skips the account providers, and opens hidden tools after repeated
 * taps. Opening the dialog rebuilds the server rows and at once applies the remembered server
 * through SelectServerItem, which a click on a row also uses. OnClickLoginBtn then marks the typed
 * account as logged in on this client and hands over to ShowEnterText.
 */
namespace Keepfall.Game;

/// <summary>For developers and testers: a login by typed account id, the version panel, and clearing caches.</summary>
public sealed partial class LoginWidget
{
    const string DefaultServerKey = "defaultServer";
    const int SecretTaps = 3;

    public SceneObject loginDialog = null!;
    public InputField accountInput = null!;

    /// <summary>Shows the chosen login server; the rows of <see cref="selectServer"/> are copies of it.</summary>
    public ServerText serverText = null!;

    public ScrollView selectServer = null!;

    /// <summary>
    /// The two counts nest: the version dialog opens on taps 3, 6 and 9, and its third confirmation
    /// opens "EditServer". Neither count expires with time.
    /// </summary>
    int onClickNum, onCloseNum;

    /// <summary>Opens or closes the login by account id. Its button is inactive in the template.</summary>
    public void _OnClckTestLoginBtn()
    {
        loginDialog.Active = !loginDialog.Active;
        if (loginDialog.Active) _ShowLoginDialog();
    }

    public void OpenSelectServer()
    {
        selectServer.Object.Active = true;
        selectServer.Content.AnchoredPosition = default;
    }

    public void CloseSelectServer() => selectServer.Object.Active = false;

    public void SelectServerItem(string tip, string host)
    {
        var login = MainServer.instance!;
        Settings.Set(DefaultServerKey, tip);
        serverText.MyStart(tip, host);
        login.mainAddress = host;
        // The lock guards the type alone; the address and the stored label change either way. A
        // label that doesn't parse as a ServerType also leaves the type as it was.
        if (!login.lockServer && Enum.TryParse<ServerType>(tip, out var type)) login.server = type;
        CloseSelectServer();
    }

    public void OnClickLoginBtn()
    {
        var (hub, account) = (VServer.current!, accountInput.Text);
        if (account.Length == 0)
        {
            ZUITool.instance?.DialogOpen("账号不能为空");
            return;
        }
        VServer.phoneLogine = false;
        ZUserData.instance!.isLogin = true;
        // Runs before the uid changes. While uid is still empty, the consent goes under the bare
        // "isToggle" key, which ShowEnterText then clears, storing the box's state under the new
        // uid.
        StoreAgreement(true);
        hub.uid = hub.uName = ZUserData.Uid = account;
        hub.token = VServer.TestToken;
        ZUITool.instance?.ShowMessage("登录成功");
        loginDialog.Active = false;
        ShowEnterText();
    }

    public void OnClickVersion()
    {
        if (++onClickNum < SecretTaps) return;
        onClickNum = 0;
        var text = $"""
            版本配置标签为:{MainServer.instance?.server}
            热更渠道标签为:{HotFixManager.instance?.channelStr}
            APP渠道ID:{VServer.GetAppChannelId()}
             channelId:{VServer.GetChannelId()}
            配置文件版本:{Settings.Text("para_version1", "null")}
            para配置文件版本:{Settings.Text("para_version2", "null")}
            拆分文件版本:{Settings.Text("para_version3", "null")}
            ConfigFile.configUpdated:{ConfigFile.configUpdated}
            设备号:{GamePara.GetDeviceID()}
            """;
        ZUITool.instance?.DialogOpen($"<size=14>{text}</size>", OnCloseVersion, ZAssetBundle.UpLoadAB, canCancel: false, cancelBtn: true, "复制信息", "上传AB");
        // Copied as soon as the dialog opens, whichever button is pressed later, so the confirm
        // button only has to count.
        Clipboard.Text = text;
    }

    public void Clear() => ZUITool.instance?.DialogOpen("清理后更新资源需要重新下载\n确定要清理吗？", static () => VLaunch.instance?.ClearAll(), cancelBtn: true);

    void OnCloseVersion()
    {
        if (++onCloseNum < SecretTaps) return;
        onCloseNum = 0;
        ZUITool.instance?.ShowDialog("EditServer");
    }

    void _ShowLoginDialog()
    {
        var (servers, rows) = (MainServer.mainServers, selectServer.Content.Object);
        foreach (var old in rows.Children.ToArray()) old.Destroy();
        foreach (var (label, address) in servers)
        {
            var row = serverText.Object.Copy(rows).Get<ServerText>()!;
            row.MyStart(label, address);
            row.OnClick += item => SelectServerItem(item.strTip, item.strHost);
        }
        var chosen = Settings.Text(DefaultServerKey);
        // A remembered label that is unset or no longer listed falls back to the first one, 预发布服.
        // The call below also closes the server list.
        if (!servers.ContainsKey(chosen)) chosen = servers.Keys.First();
        SelectServerItem(chosen, servers[chosen]);
    }
}
