namespace Keepfall.Game;

/// <summary>
/// The named looks of a view. Applying one undoes nothing of the one before, so each sets all in which they differ. Looks can be
/// applied while the view is switched off.
/// </summary>
public sealed class VStatusController : Component
{
    public List<VStatus> statuses = [];

    /// <summary>An unknown name is an error, and so is a setter without its target; what was set before it stays set.</summary>
    public void Apply(string statusName) => GetStatus(statusName).Apply();

    public VStatus GetStatus(string statusName) => ViewRecord.Find(statuses, statusName, this);
}
