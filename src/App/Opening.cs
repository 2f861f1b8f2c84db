using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.Studio;

namespace Keepfall;

/// <summary>What happens between the program's start and the first scene.</summary>
static class Opening
{
    /// <summary>What needs no window, so that it can go on while that is made. Gives the mistakes in the content.</summary>
    public static IReadOnlyList<ContentError> Prepare(CommandLine line)
    {
        Files.Program = ProjectContent.Bundles;
        IReadOnlyList<ContentError> mistakes;
        try
        {
            mistakes = ProjectContent.Open(Console.WriteLine);
        }
        finally
        {
            Fonts.Open();
        }
        if (line.StartsGame) Servers.Start();
        return mistakes;
    }

    /// <summary>Makes the first scene.</summary>
    public static void Run(CommandLine line, Task<IReadOnlyList<ContentError>> prepared)
    {
        try
        {
            var mistakes = prepared.GetAwaiter().GetResult();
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
            if (line.Studio)
            {
                StudioScreen.Open(line.Name, line.Detail);
                return;
            }
            // What is missing in it shows now, where it can still be said on the screen.
            _ = Assets.Load<Template>("ui", "scenes", line.Name).Prototype;
            if (line.StartsGame) VLaunch.Create();
            Scenes.Load(line.Name);
        }
        catch (Exception e)
        {
            Log.Error(e is AssetException or TemplateException ? e.Message : e.ToString());
            World.ClearScene();
            TroubleScreen.Show(e.Message);
        }
    }
}
