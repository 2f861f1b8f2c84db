using System.Net.Sockets;
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.Studio;

namespace Keepfall;

/// <summary>What happens between the program's start and the first scene.</summary>
sealed class Opening(CommandLine line)
{
    /// <summary>It needs no window, and goes on while that is made.</summary>
    readonly Task<IReadOnlyList<ContentError>> content = Task.Run(static () =>
    {
        Files.Program = ProjectContent.Bundles;
        return ProjectContent.Open(Console.WriteLine);
    });

    /// <summary>Waits while content is built after a change: a window that shows nothing for seconds looks broken.</summary>
    public void WaitForBuild()
    {
        if (ContentBuild.HadWork) Task.WaitAny(content);
    }

    /// <summary>What the window shows at once.</summary>
    public Sprite? Splash()
    {
        Task.WaitAny(content);
        return line.StartsGame && content.IsCompletedSuccessfully ? Assets.Load<Sprite>("_uitexture", "logo", "logo", canNull: true) : null;
    }

    /// <summary>Makes the first scene.</summary>
    public void Run()
    {
        try
        {
            var mistakes = content.GetAwaiter().GetResult();
            var servers = line.StartsGame && mistakes.Count == 0 ? Task.Run(Servers.Start) : null;
            Fonts.Open();
            if (line.Clicks.Count > 0) new SceneObject("Clicks").Add(new ClickScript(line.Clicks)).Object.SurviveScenes();
            if (mistakes.Count > 0)
            {
                foreach (var mistake in mistakes) Log.Error(mistake.ToString());
                if (!line.Studio)
                {
                    TroubleScreen.Show(string.Join('\n', mistakes.Take(12)));
                    return;
                }
            }
            ZUITool.Create();
            if (line.Studio) StudioScreen.Open(line.Name, line.Detail);
            else if (servers is not null)
            {
                servers.GetAwaiter().GetResult();
                VLaunch.Create();
            }
            else
            {
                // Names what is missing before the old scene is gone.
                Assets.Load<Template>("ui", "scenes", line.Name);
                Scenes.Load(line.Name);
            }
        }
        catch (Exception e) when (e is AssetException or IOException or UnauthorizedAccessException or SocketException or TemplateException)
        {
            Log.Error(e.Message);
            TroubleScreen.Show(e.Message);
        }
    }
}
