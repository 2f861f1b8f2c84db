namespace Keepfall.Game;

/// <summary>A singleton component, available from when it wakes: <c>NFFight.current?.Show()</c>.</summary>
public abstract class QelSingleton<T> : Component where T : QelSingleton<T>
{
    static T? _current;

    public static T? current => _current.Live();

    protected override void OnWake() => _current = (T)this;

    protected override void OnDestroy() => Retire();

    /// <summary>For one that is on its way out, such as a dialog that fades: it is no longer <see cref="current"/>.</summary>
    protected void Retire()
    {
        if (_current == this) _current = null;
    }
}
