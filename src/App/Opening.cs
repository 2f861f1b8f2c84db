using System.Net.Sockets;
using System.Runtime;
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall;

/// <summary>What happens between the program's start and the first scene.</summary>
sealed class Opening(GameOptions options) : IDisposable
{
    /// <summary>It needs no window, and goes on while that is made.</summary>
    readonly Task<IReadOnlyList<ContentError>> content = Task.Run(static () =>
    {
        Files.Program = ProjectContent.Bundles;
        return ProjectContent.Open(static line => Console.Error.WriteLine("  " + line));
    });

    PlayerFolder? folder;

    /// <summary>The servers that run inside this program, if any.</summary>
    public LocalPeers? Peers { get; private set; }

    /// <summary>Waits while content is built after a change: a window that shows nothing for seconds looks broken.</summary>
    public void WaitForBuild()
    {
        if (ContentBuild.HadWork) Task.WaitAny(content);
    }

    /// <summary>What the window shows at once.</summary>
    public Sprite? Splash()
    {
        Task.WaitAny(content);
        return options.FirstScene is null && content.IsCompletedSuccessfully ? Assets.Load<Sprite>("_uitexture", "logo", "logo", canNull: true) : null;
    }

    /// <summary>Makes the first scene. False when the screen says instead why the game can't start.</summary>
    public bool Run()
    {
        try
        {
            var mistakes = content.GetAwaiter().GetResult();
            folder = new PlayerFolder(options.Data!);
            if (options.Window) CompileAhead();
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
    /// The runtime notes which methods this run compiles, and compiles those of the last run on a spare core. Most of the way from the login
    /// to home is otherwise spent in the compiler, by the client and by its servers.
    /// </summary>
    static void CompileAhead()
    {
        ProfileOptimization.SetProfileRoot(Files.Data);
        ProfileOptimization.StartProfile("startup.profile");
    }

    public void Dispose()
    {
        Peers?.Dispose();
        folder?.Dispose();
    }
}
