/*
 * Turns the skeleton's current pose into sprite quads. NeedsRedraw refreshes the pose and compares
 * its Version with the one last built. Build records that version, then adds a quad for each slot
 * that shows something, in slot order except where an order key moves a slot.
 */
namespace Keepfall.Engine;

/// <summary>Draws the <see cref="Skeleton"/> on the same object. Disabling it only hides the skeleton, which goes on moving.</summary>
public sealed class SkeletonVisual : Visual
{
    Skeleton? skeleton;
    int drawn = -1;

    public Skeleton? Skeleton => skeleton ??= Get<Skeleton>();

    protected internal override IEnumerable<Sprite?> AllSprites =>
        (Skeleton?.Skin ?? Skeleton?.Rig?.Skins[0])?.Parts.Select(part => part?.Sprite) ?? [];

    protected override bool NeedsRedraw()
    {
        if (Skeleton is not { } shown) return false;
        shown.Refresh();
        return shown.Version != drawn;
    }

    protected override void Build(QuadBuffer quads)
    {
        if (Skeleton?.Skin is not { } skin) return;
        skeleton!.Refresh();
        drawn = skeleton.Version;
        var slots = skeleton.Slots;
        var moved = false;
        for (var i = 0; i < slots.Length; i++) moved |= skeleton.SlotAt(i).Order >= 0;
        for (var i = 0; i < slots.Length; i++)
        {
            // With slots 0, 1 and 2 and an Order of 2 on slot 0, the drawing sequence is 1, 2, 0.
            // Without order keys the inner loop is skipped.
            if (skeleton.SlotAt(i).Order < 0) Add(quads, skin, slots[i]);
            // Slots that an order key moved to just above this one.
            for (var j = 0; moved && j < slots.Length; j++)
                if (skeleton.SlotAt(j).Order == i) Add(quads, skin, slots[j]);
        }
    }

    void Add(QuadBuffer quads, RigSkin skin, SkeletonSlot slot)
    {
        ref readonly var pose = ref skeleton!.SlotAt(slot.Index);
        // The pose holds only the animated choice, so Visible and Forced are applied here.
        var attachment = slot.Choose(pose.Attachment);
        if (attachment < 0 || skin.Parts[attachment] is not { } part) return;
        var color = Color * skin.Colors[slot.Index] * new Color(pose.Color.X, pose.Color.Y, pose.Color.Z, pose.Color.W * slot.Alpha);
        if (color.A <= 0) return;
        quads.Add(part.Sprite, part.Place, skeleton.PlaceOf(slot.Data.Bone), color.Premultiplied());
    }
}
