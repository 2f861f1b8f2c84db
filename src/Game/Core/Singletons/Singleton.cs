namespace Keepfall.Game;

/// <summary>A singleton component that is found or created on first use and survives scene changes.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    static T? instance;

    public static T Instance => instance.Live() ?? (instance = World.Find<T>() ?? new SceneObject(typeof(T).Name).Add<T>());

    public static void SetNull() => instance = null;

    protected override void OnWake()
    {
        if (instance.IsLive() && instance != this)
        {
            Object.Destroy();
            return;
        }
        instance = (T)this;
        if (Object.Parent is null) Object.SurviveScenes();
    }
}
