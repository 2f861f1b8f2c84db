namespace Keepfall.Game;

/// <summary>A developers' dialog that overrides the server type and the hot-fix channel from the next start on.</summary>
public sealed class EditorServer : Component
{
    /// <summary>The name of a <see cref="ServerType"/>.</summary>
    public InputField serverName = null!;

    public InputField hotFixStr = null!;

    public void Open()
    {
        serverName.Text = $"{MainServer.instance?.server}";
        hotFixStr.Text = World.Find<HotFixManager>()?.channelStr ?? "";
    }

    /// <summary>Also forgets all downloads and all other settings: they belong to the old server.</summary>
    public void Confirm()
    {
        Log.Info("Confirm");
        VLaunch.ClearConfig();
        VLaunch.ClearAssetBundle();
        VLaunch.ClearPlayerPrefs();
        Settings.Set(MainServer.SERVER_TYPE_KEY, serverName.Text);
        Settings.Set(HotFixManager.HOTFIX_KEY, hotFixStr.Text);
        Settings.Save();
        Close();
    }

    public void MyReset()
    {
        Log.Info("MyReset");
        Settings.Delete(MainServer.SERVER_TYPE_KEY);
        Settings.Delete(HotFixManager.HOTFIX_KEY);
        Settings.Save();
        Close();
    }

    public void Close() => Object.Destroy();

    protected override void OnStart() => Open();
}
