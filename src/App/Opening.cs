using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.Studio;

namespace Keepfall;

/// <summary>What happens between the window's opening and the first scene.</summary>
static class Opening
{
    const string FirstScene = "mainScene";

    public static void Run(CommandLine line)
    {
        try
        {
            IReadOnlyList<ContentError> mistakes;
            try
            {
                mistakes = ProjectContent.Open(Console.WriteLine);
            }
            finally
            {
                Fonts.Open();
            }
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
            // Names what is missing before the old scene is gone.
            var scene = line.Name.Length > 0 ? line.Name : FirstScene;
            Assets.Load<Template>("ui", "scenes", scene);
            Scenes.Load(scene);
        }
        catch (Exception e) when (e is AssetException or IOException or TemplateException)
        {
            Log.Error(e.Message);
            TroubleScreen.Show(e.Message);
        }
    }
}
