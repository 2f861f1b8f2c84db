namespace Keepfall.Game;

/// <summary>A component that is found or made when it is first asked for and outlives the scenes.</summary>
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
