namespace Keepfall.Game;

/// <summary>Starts the game and changes its scenes. It outlives all of them.</summary>
public sealed class VLaunch : Component
{
    static VLaunch? _instance;

    public static VLaunch? instance => _instance.Live();

    /// <summary>Asked to load a scene, by its name.</summary>
    public static event Action<string>? OnLoadLevel;

    public static void LoadLevel(string name)
    {
        LoadingWidget.LEVEL_NAME = name;
        OnLoadLevel?.Invoke(name);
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

    protected override void OnWake()
    {
        _instance = this;
        if (Object.Parent is null) Object.SurviveScenes();
    }
}
