/*
 * Looks up each named slot at Begin and clears its attachment; a missing rig or slot is logged for
 * that name and the loop goes on.
 */
namespace Keepfall.Game;

/// <summary>Empties slots of the unit's rig at every start.</summary>
public sealed class NFActionMount_HideSkeletonSprite : UnitScript
{
    public string[] startHideSlots = [];

    protected override void Begin()
    {
        var skeleton = unit.Object.FindBelow<Skeleton>();
        foreach (var name in startHideSlots)
        {
            if (skeleton?.Slot(name) is { } slot) slot.Attachment = null;
            else Log.Error($"{GetType().Name}: the rig of unit {unit.templateId} has no slot \"{name}\"");
        }
    }
}
