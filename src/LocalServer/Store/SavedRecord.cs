using System.Runtime.CompilerServices;

namespace Keepfall.LocalServer;

/// <summary>A row of the save as its class knows it.</summary>
public abstract class SavedRecord
{
    /// <summary>Requires of a saved state what its rules go on from. One that lacks it, such as after a wrong digit, is set aside.</summary>
    protected virtual void Check() { }

    /// <summary>Applies the time that has passed: refills, new days, seasons. Called when a transaction first asks for the record.</summary>
    protected virtual void CatchUp() { }

    protected static void Require(bool isSo, [CallerArgumentExpression(nameof(isSo))] string what = "")
    {
        if (!isSo) throw new InvalidDataException($"It must be that {what}.");
    }
}
