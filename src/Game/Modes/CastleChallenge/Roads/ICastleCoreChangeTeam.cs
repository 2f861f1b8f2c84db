namespace Keepfall.Game;

/// <summary>A script whose unit can change sides on its road.</summary>
public interface ICastleCoreChangeTeam
{
    /// <summary>Sends the unit to the other side; false when it is on no road.</summary>
    bool ChangeTeam();
}
