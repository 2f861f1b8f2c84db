using System.Diagnostics.CodeAnalysis;

namespace Keepfall.Game;

/// <summary>Something that the game's own data or code got wrong.</summary>
public sealed class QelException(string message, Exception? cause = null) : Exception(message, cause)
{
    public static void Assert([DoesNotReturnIf(false)] bool bln, string message)
    {
        if (!bln) throw new QelException(message);
    }

    public static void AssertNotNull([NotNull] object? obj, string message) => Assert(obj is not null, message);
}
