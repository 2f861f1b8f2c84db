/*
 * Shrinks a rig's animation data in place, in two passes. The first collects, over all its
 * animations together, the pairs of channel and bone or slot index whose keys leave the rest pose;
 * the second rebuilds the key lists with only those pairs. A channel that one animation moves thus
 * keeps its keys in the others too, even where they hold it at rest.
 */
namespace Keepfall.Game;

/// <summary>Removes from a rig's animations the channels that no animation moves away from the rest pose.</summary>
public static class SkeletonTailor
{
    const float Tolerance = .01f;

    /// <summary>
    /// The first three pair with bone indices, the others with slot indices, so bone 3 and slot 3
    /// can't collide in the set.
    /// </summary>
    enum Channel { Move, Rotate, Scale, Color, Attachment, Order }

    /// <summary>Trims the rig once; all skeletons that show it share the result.</summary>
    public static void TailoringData(Skeleton skeleton)
    {
        if (skeleton.Rig is not { Tailored: false } rig) return;
        rig.Tailored = true;
        // ToHashSet runs the lazy search to its end here, before the loop below replaces the key
        // lists it reads.
        var changed = rig.Animations.SelectMany(animation => ChangedBy(animation, rig)).ToHashSet();
        foreach (var animation in rig.Animations)
        {
            animation.Bones = [.. animation.Bones.Select(TrimBone).Where(keys => (keys.Move ?? keys.Rotate ?? keys.Scale) is not null)];
            animation.Slots = [.. animation.Slots.Select(TrimSlot).Where(keys => keys.Color is not null || (keys.Attachment ?? keys.Order) is not null)];
        }

        RigBoneKeys TrimBone(RigBoneKeys keys) =>
            new(keys.Bone, Keep(keys.Move, Channel.Move, keys.Bone), Keep(keys.Rotate, Channel.Rotate, keys.Bone), Keep(keys.Scale, Channel.Scale, keys.Bone));

        RigSlotKeys TrimSlot(RigSlotKeys keys) => new(
            keys.Slot, Keep(keys.Color, Channel.Color, keys.Slot),
            Keep(keys.Attachment, Channel.Attachment, keys.Slot), Keep(keys.Order, Channel.Order, keys.Slot));

        T? Keep<T>(T? keys, Channel channel, int index) where T : class => changed.Contains((channel, index)) ? keys : null;
    }

    static IEnumerable<(Channel, int)> ChangedBy(RigAnimation animation, RigData rig)
    {
        // Keys are relative to the rest pose: moves and turns add, scales and colours multiply.
        foreach (var keys in animation.Bones)
        {
            if (Leaves(keys.Move, 0)) yield return (Channel.Move, keys.Bone);
            if (Leaves(keys.Rotate, 0)) yield return (Channel.Rotate, keys.Bone);
            if (Leaves(keys.Scale, 1)) yield return (Channel.Scale, keys.Bone);
        }
        foreach (var keys in animation.Slots)
        {
            if (Leaves(keys.Color, 1)) yield return (Channel.Color, keys.Slot);
            if (keys.Attachment?.Values.Any(shown => shown != rig.Slots[keys.Slot].Attachment) == true) yield return (Channel.Attachment, keys.Slot);
            // A curve with only negative values counts as rest; a single 0 is a change.
            if (keys.Order?.Values.Any(above => above >= 0) == true) yield return (Channel.Order, keys.Slot);
        }
    }

    /// <summary>
    /// A missing curve yields null and so false. With rest 1, 1.005 still counts as rest, 1.02
    /// doesn't.
    /// </summary>
    static bool Leaves(RigCurve? curve, float rest) => curve?.Values.Any(value => MathF.Abs(value - rest) >= Tolerance) == true;
}
