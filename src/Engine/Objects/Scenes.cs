namespace Keepfall.Engine;

/// <summary>Loads one scene at a time from its template. Objects marked with <see cref="SceneObject.SurviveScenes"/> outlive a scene change.</summary>
public static class Scenes
{
    static string? next;

    static Scenes()
    {
        World.Every(Phase.Input, Switch);
        World.OnReset(() =>
        {
            Active = "";
            next = null;
            Loaded = null;
        });
    }

    /// <summary>The name of the scene that was loaded last.</summary>
    public static string Active { get; private set; } = "";

    /// <summary>Raised after the new scene's objects have woken.</summary>
    public static event Action<string>? Loaded;

    /// <summary>Replaces the scene at the start of the next frame, so it is safe to call from a button of the old scene.</summary>
    public static void Load(string name) => next = name;

    static void Switch()
    {
        if (next is not { } name || Question.IsOpen) return;
        next = null;
        var template = Assets.Load<Template>("ui", "scenes", name);
        World.ClearScene();
        Scratch.Clear();
        Active = name;
        Pictures.Output?.BeginScene();
        template.Create();
        Loaded?.Invoke(name);
    }
}
