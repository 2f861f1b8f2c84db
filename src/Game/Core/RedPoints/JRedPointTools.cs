namespace Keepfall.Game;

/// <summary>The red dots that mark what is new.</summary>
public static partial class JRedPointTools
{
    static Action? listeners;

    public static void AddListenter(Action action) => listeners += action;

    public static void RemoveListenter(Action action) => listeners -= action;

    /// <summary>Lets every place with a dot look again.</summary>
    public static void FlushRedPoint() => listeners?.Invoke();
}
