namespace Keepfall.Game;

/// <summary>Starts the game and changes its scenes.</summary>
public static class VLaunch
{
    /// <summary>Asked to load a scene, by its name.</summary>
    public static event Action<string>? OnLoadLevel;

    public static void LoadLevel(string name) => OnLoadLevel?.Invoke(name);
}
