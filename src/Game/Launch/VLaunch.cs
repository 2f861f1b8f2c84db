using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Starts the game and changes its scenes. It lies in the first scene and outlives all others, and it holds what the start
/// has found out: the version file, the configuration on its way, and whether all resources are there.
/// </summary>
public sealed partial class VLaunch : Component
{
    const string INSTALL_VERSION_KEY = "lastInstallVersion";

    static VLaunch? _instance;
    static Thread? mainThread;

    /// <summary>The scene that follows the splash screen; without one it stays.</summary>
    public string firstScene = "";

    /// <summary>Notes in the log what the start finds.</summary>
    public bool isDebug = true;

    /// <summary>1 once all resources are there.</summary>
    public int iscomplete;

    /// <summary>The tables and the parameters, as far as they have come.</summary>
    public MyLoadAsync? loadConfig;
    public MyLoadAsync? loadConfigPara;

    public static VLaunch? instance => _instance.Live();

    public static bool IsMainThread => Thread.CurrentThread == mainThread;

    /// <summary>Makes the launcher, and with it all that stays for the whole run.</summary>
    public static void Create() => Assets.Load<Template>("ui", "launch", "Launcher").Create();

    /// <summary>Goes to another scene by way of the loading screen.</summary>
    public static void LoadLevel(string levelName)
    {
        Time.Scale = 1;
        if (FrameSync.current is { } frames) frames.newGuiderTimeScale = 1.1f;
        NFFightSync.current?.MyStop();
        LoadingWidget.LEVEL_NAME = levelName;
        if (Scenes.Active == "fightScene3D 003" && ZUserData.instance is { } player) player.isReplay = false;
        Scenes.Load("loading");
    }

    /// <summary>Compares versions such as 1.0.12 number by number: 1 when the first is newer or the second is empty, -1 when it is older, 0 when they are equal.</summary>
    public static int CheckVersion(string first, string second)
    {
        if (second.Length == 0) return 1;
        var (left, right) = (Numbers(first), Numbers(second));
        for (var i = 0; i < Math.Min(left.Length, right.Length); i++)
            if (left[i] != right[i]) return left[i] > right[i] ? 1 : -1;
        return left.Length.CompareTo(right.Length);

        static int[] Numbers(string version) => version.Length == 0 ? [] : Array.ConvertAll(version.Split('.'), part => int.TryParse(part, out var number) ? number : 0);
    }

    /// <summary>Makes the login screen usable after a logout: everything is there already.</summary>
    /// <param name="message">Shown then; a dialog of the scene that was left wouldn't last.</param>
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

    /// <summary>Behind the splash screen, readies what the first scene needs.</summary>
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
