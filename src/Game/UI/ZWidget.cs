namespace Keepfall.Game;

/// <summary>A full screen; of each class at most one lives.</summary>
public abstract class ZWidget<T> : Component where T : ZWidget<T>
{
    static T? _instance;

    /// <summary>The open screen of this class, or null.</summary>
    public static T? instance => _instance.Live();

    /// <summary>Shows the screen, with what is new since it was last shown.</summary>
    public virtual void Open() => Object.Active = true;

    protected override void OnWake() => _instance = (T)this;

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }
}
