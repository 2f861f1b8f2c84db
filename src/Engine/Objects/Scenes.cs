namespace Keepfall.Engine;

/// <summary>What is played right now: one scene at a time, each a template. Objects marked with <see cref="SceneObject.SurviveScenes"/> stay through all of them.</summary>
public static class Scenes
{
    static string? next;

    static Scenes()
    {
        World.Every(Phase.Input, Switch);
        World.OnReset(() => (Active, next, Loaded) = ("", null, null));
    }

    /// <summary>The name of the scene that was loaded last.</summary>
    public static string Active { get; private set; } = "";

    /// <summary>A new scene is there and awake.</summary>
    public static event Action<string>? Loaded;

    /// <summary>Replaces the scene at the beginning of the next frame, so a button may ask for it that goes away with the old one.</summary>
    public static void Load(string name) => next = name;

    static void Switch()
    {
        if (next is not { } name) return;
        next = null;
        var template = Assets.Load<Template>("ui", "scenes", name);
        World.ClearScene();
        Active = name;
        Pictures.Output?.BeginScene();
        template.Create();
        Loaded?.Invoke(name);
    }
}
