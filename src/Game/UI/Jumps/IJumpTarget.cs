using System.Globalization;

namespace Keepfall.Game;

/// <summary>A screen or dialog that takes a jump's parameters, such as a tab, a hero or a panel.</summary>
public interface IJumpTarget
{
    /// <summary>Called after the jump, also if the target was open already.</summary>
    void Arrive(SystemType system, string[] parameters);
}

static class JumpParameters
{
    /// <summary>The first parameter as a number; null when there is none.</summary>
    public static int? Number(this string[] parameters) =>
        parameters is [var text, ..] && int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
}
