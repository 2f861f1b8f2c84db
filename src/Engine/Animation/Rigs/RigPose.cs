using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A bone's pose relative to its rest pose.</summary>
struct BonePose
{
    public Vector2 Move;
    public float Turn;
    public Vector2 Scale;
}

/// <summary>A slot's tint, attachment index (-1 for none) and the slot it is drawn above (-1 for its own order).</summary>
struct SlotPose
{
    public Vector4 Color;
    public int Attachment;
    public int Order;
}

/// <summary>A rig's state at one moment. Animations are applied to it one over the other.</summary>
sealed class RigPose
{
    /// <summary>Minimum weight at which an animation's attachment and order keys apply.</summary>
    const float Deciding = .5f;

    public BonePose[] Bones = [];
    public SlotPose[] Slots = [];

    public void Fit(RigData rig)
    {
        if (Bones.Length < rig.Bones.Length) Bones = new BonePose[rig.Bones.Length];
        if (Slots.Length < rig.Slots.Length) Slots = new SlotPose[rig.Slots.Length];
    }

    public void RestBones() => Array.Fill(Bones, new() { Scale = Vector2.One });

    public void CopyFrom(RigPose other)
    {
        other.Bones.CopyTo(Bones, 0);
        other.Slots.CopyTo(Slots, 0);
    }

    /// <summary>Blends an animation into the pose. Channels without keys are unchanged.</summary>
    public void Apply(RigAnimation animation, float time, float weight)
    {
        foreach (var keys in animation.Bones)
        {
            ref var bone = ref Bones[keys.Bone];
            if (keys.Move is { } move) bone.Move += (move.At2(time) - bone.Move) * weight;
            if (keys.Rotate is { } turn) bone.Turn += (turn.At1(time) - bone.Turn) * weight;
            if (keys.Scale is { } scale) bone.Scale += (scale.At2(time) - bone.Scale) * weight;
        }
        foreach (var keys in animation.Slots)
        {
            ref var slot = ref Slots[keys.Slot];
            if (keys.Color is { } color) slot.Color += (color.At4(time) - slot.Color) * weight;
            if (weight < Deciding) continue;
            if (keys.Attachment is { } attachment) slot.Attachment = attachment.At(time);
            if (keys.Order is { } order) slot.Order = order.At(time);
        }
    }

    /// <summary>Goes part of the way to another pose.</summary>
    public void Blend(RigPose to, float share)
    {
        for (var i = 0; i < Bones.Length; i++)
        {
            ref var bone = ref Bones[i];
            ref var other = ref to.Bones[i];
            bone.Move += (other.Move - bone.Move) * share;
            bone.Turn += (other.Turn - bone.Turn) * share;
            bone.Scale += (other.Scale - bone.Scale) * share;
        }
        for (var i = 0; i < Slots.Length; i++)
        {
            var color = Slots[i].Color;
            if (share >= Deciding) Slots[i] = to.Slots[i];
            Slots[i].Color = color + (to.Slots[i].Color - color) * share;
        }
    }
}
