namespace Keepfall.Game;

/// <summary>
/// The named visual states of a view. Applying one doesn't undo the previous one, so each must set everything that differs. The view may be inactive.
/// </summary>
public sealed class VStatusController : Component
{
    public List<VStatus> statuses = [];

    /// <summary>Throws for an unknown name or a setter without its target; earlier setters stay applied.</summary>
    public void Apply(string statusName) => GetStatus(statusName).Apply();

    public VStatus GetStatus(string statusName) => ViewRecord.Find(statuses, statusName, this);
}
