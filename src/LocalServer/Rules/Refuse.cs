using System.Diagnostics.CodeAnalysis;

namespace Keepfall.LocalServer;

/// <summary>The checks at the top of a rule. The message is for the player.</summary>
public static class Refuse
{
    public static void If([DoesNotReturnIf(true)] bool condition, string message, int code = RefusedException.General)
    {
        if (condition) throw new RefusedException(message, code);
    }

    public static void Unless([DoesNotReturnIf(false)] bool condition, string message, int code = RefusedException.General) => If(!condition, message, code);
}
