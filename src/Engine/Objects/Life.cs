using System.Diagnostics.CodeAnalysis;

namespace Keepfall.Engine;

public static class Life
{
    /// <summary>The object, or null when there is none or it was destroyed: <c>dialog.Live()?.Show()</c>.</summary>
    public static T? Live<T>(this T? self) where T : EngineObject => self is { Destroyed: false } ? self : null;

    public static bool IsLive([NotNullWhen(true)] this EngineObject? self) => self is { Destroyed: false };
}
