using System.Globalization;

namespace Keepfall.Game;

/// <summary>A screen or dialog of which a jump can ask for something in particular: a tab, a hero, a panel.</summary>
public interface IJumpTarget
{
    /// <summary>It has opened, or was open already.</summary>
    void Arrive(SystemType system, string[] parameters);
}

static class JumpParameters
{
    /// <summary>The first parameter as a number; null when there is none.</summary>
    public static int? Number(this string[] parameters) =>
        parameters is [var text, ..] && int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
}
