using System.Net.Sockets;
using System.Runtime;
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall;

/// <summary>Everything between the program's start and the first scene: content, the player's folder, servers, fonts.</summary>
sealed class Opening(GameOptions options) : IDisposable
{
    /// <summary>In bytes, while a stranger's screens run: several times what the game's own take.</summary>
    const long GuestMemory = 2L << 30;

    /// <summary>Builds and opens the content in the background, while the window is created.</summary>
    readonly Task<IReadOnlyList<ContentError>> content = Task.Run(static () =>
    {
        Files.Program = ProjectContent.Bundles;
        return ProjectContent.Open(static line => Console.Error.WriteLine("  " + line));
    });

    PlayerFolder? folder;

    /// <summary>The servers that run inside this program, if any.</summary>
    public LocalPeers? Peers { get; private set; }

    /// <summary>Waits for a content build that has work to do, because a window that shows nothing for seconds looks broken.</summary>
    public void WaitForBuild()
    {
        if (ContentBuild.HadWork) Task.WaitAny(content);
    }

    /// <summary>The picture that the window shows until the first scene.</summary>
    public Sprite? Splash()
    {
        Task.WaitAny(content);
        return options.FirstScene is null && content.IsCompletedSuccessfully ? Assets.Load<Sprite>("_uitexture", "logo", "logo", canNull: true) : null;
    }

    /// <summary>Opens the player's folder with its log, if the start hasn't come that far.</summary>
    public void OpenLog()
    {
        try
        {
            folder ??= new PlayerFolder(options.Data!);
        }
        catch (IOException)
        {
            // It is in use or can't be written.
        }
    }

    /// <summary>Creates the first scene. When the game can't start, it shows the reason instead and returns false.</summary>
    public bool Run()
    {
        try
        {
            var mistakes = content.GetAwaiter().GetResult();
            folder = new PlayerFolder(options.Data!);
            if (options.Window) CompileAhead();
            HotPatch.PublicKey = Settings.Text("patch_key");
            if (options is { FirstScene: null, Server: { } server })
            {
                var former = options.Was is { } was ? RemoteServer.FolderOf(was) : null;
                folder.Join(RemoteServer.FolderOf(server), former, ZUserData.DeviceSettings);
                Device.LimitMemory(GuestMemory);
            }
            var servers = options.FirstScene is null && mistakes.Count == 0 ? Task.Run(() => Servers.Start(options)) : null;
            Fonts.Open();
            foreach (var mistake in mistakes) Log.Error(mistake.ToString());
            if (mistakes.Count > 0 && !options.ToleratesMistakes)
            {
                TroubleScreen.Show(string.Join('\n', mistakes.Take(12)));
                return false;
            }
            ZUITool.Create();
            Peers = servers?.GetAwaiter().GetResult();
            new SceneObject("FolderNotices").Add<FolderNotices>();
            FormerAccount.Ask();
            (options.FirstScene ?? VLaunch.Create)();
            return true;
        }
        catch (Exception e) when (e is AssetException or IOException or UnauthorizedAccessException or SocketException or TemplateException)
        {
            Log.Error(e.Message);
            TroubleScreen.Show(e.Message);
            return false;
        }
    }

    /// <summary>
    /// The runtime records which methods this run compiles, and compiles those of the last run on a spare core. Without that, most of the time from
    /// the login to home would go into compiling.
    /// </summary>
    static void CompileAhead()
    {
        ProfileOptimization.SetProfileRoot(Files.Data);
        ProfileOptimization.StartProfile("startup.profile");
    }

    public void Dispose()
    {
        // Otherwise each end of the game would log lost connections.
        foreach (var client in World.FindAll<QelNetClient>(inactiveToo: true)) client.Close();
        Peers?.Dispose();
        folder?.Dispose();
    }
}
