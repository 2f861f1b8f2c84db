using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Starts the game and changes its scenes. It is created in the first scene and survives all others, with the version file, the state of
/// the configuration's load, and whether all bundles are there.
/// </summary>
public sealed partial class VLaunch : Component
{
    const string INSTALL_VERSION_KEY = "lastInstallVersion";

    static VLaunch? _instance;
    static Thread? mainThread;

    /// <summary>The scene after the splash screen. If it is empty, the splash screen stays.</summary>
    public string firstScene = "";

    /// <summary>Logs the versions and addresses found at the start.</summary>
    public bool isDebug = true;

    /// <summary>1 when all bundles are there, else 0.</summary>
    public int iscomplete;

    /// <summary>The progress of loading the tables and the parameters.</summary>
    public MyLoadAsync? loadConfig;
    public MyLoadAsync? loadConfigPara;

    public static VLaunch? instance => _instance.Live();

    public static bool IsMainThread => Thread.CurrentThread == mainThread;

    /// <summary>Creates the launcher and everything else that lives as long as the program.</summary>
    public static void Create() => Assets.Load<Template>("ui", "launch", "Launcher").Create();

    /// <summary>Changes to another scene through the loading screen.</summary>
    public static void LoadLevel(string levelName)
    {
        Time.Scale = 1;
        // Also after a fight that never began.
        if (levelName is LoadingWidget.HomeScene or LoadingWidget.LoginScene) World.FixedFrame = null;
        if (FrameSync.current is { } frames) frames.newGuiderTimeScale = 1.1f;
        NFFightSync.current?.MyStop();
        LoadingWidget.LEVEL_NAME = levelName;
        if (Scenes.Active == "fightScene3D 003" && ZUserData.instance is { } player) player.isReplay = false;
        Scenes.Load(LoadingManager.Scene);
    }

    /// <summary>Compares versions such as 1.0.12. Returns 1 if the first is newer or the second is empty, -1 if it is older, 0 if they are equal.</summary>
    public static int CheckVersion(string first, string second)
    {
        if (second.Length == 0) return 1;
        var (left, right) = (Numbers(first), Numbers(second));
        for (var i = 0; i < Math.Min(left.Length, right.Length); i++)
            if (left[i] != right[i]) return left[i] > right[i] ? 1 : -1;
        return left.Length.CompareTo(right.Length);

        static int[] Numbers(string version) =>
            version.Length == 0 ? [] : Array.ConvertAll(version.Split('.'), part => int.TryParse(part, out var number) ? number : 0);
    }

    /// <summary>Enables the login screen after a logout, because everything is already loaded.</summary>
    /// <param name="message">Shown on the login screen, because a dialog of the old scene would close with it.</param>
    public IEnumerator WaitCloseButton(string? message)
    {
        while (LoginWidget.instance is null) yield return null;
        iscomplete = 1;
        LoginWidget.instance.UnActiveProgress();
        if (message is not null) ZUITool.instance?.DialogOpen(message);
    }

    protected override void OnWake()
    {
        _instance = this;
        mainThread = Thread.CurrentThread;
        if (Object.Parent is null) Object.SurviveScenes();
        if (Settings.Text(INSTALL_VERSION_KEY) != Device.Version)
        {
            ClearConfig();
            ClearAssetBundle();
            Settings.Set(INSTALL_VERSION_KEY, Device.Version);
            Settings.Save();
        }
    }

    protected override void OnStart()
    {
        if (firstScene.Length > 0) StartRoutine(ShanPingTask());
    }

    /// <summary>Initialises services while the splash screen shows, then loads the first scene.</summary>
    IEnumerator ShanPingTask()
    {
        QelStreamReader.heightInt = false;
        PBTool.Init();
        DeviceHelper.CreateDeviceData();
        ZSoundTool.Init();
        yield return null;
        LoadingWidget.LEVEL_NAME = firstScene;
        Scenes.Load(firstScene);
    }
}
