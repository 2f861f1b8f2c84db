namespace Keepfall.Game;

/// <summary>A dialog of which at most one is open.</summary>
public abstract class DialogBase<T> : QelSingleton<T> where T : DialogBase<T>
{
    public void Close() => Object.Destroy();
}
