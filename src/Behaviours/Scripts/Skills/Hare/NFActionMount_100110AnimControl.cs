using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Keeps the units "拳头" and "盾牌" in step with the rig: the fist on the anchor of its pose, the shield only while its slot shows.</summary>
[Needs(Fist, Shield)]
public sealed class NFActionMount_100110AnimControl : UnitScript
{
    const string Fist = "拳头", Shield = "盾牌";

    /// <summary>It defaults to the one on or below this object.</summary>
    [AllowNull] public Skeleton anim;

    public Transform idelRiotPos = null!, attackRiotPos = null!;
    public string idelDunSlot = "", idelRiotSlot = "", attackRiotSlot = "";

    protected override void Wake() => anim ??= Object.FindBelow<Skeleton>(inactiveToo: true)!;

    protected override void Begin() => RunFrames(CheckTask());

    NFUnit? Part(string key) => Need<NFUnitInfo>(key) is { destroyed: false } record ? record.unit.Live() : null;

    bool Shows(string slot) => anim.Slot(slot)?.Attachment is not null;

    IEnumerator CheckTask()
    {
        do yield return null;
        while (Need<NFUnitInfo>(Fist) is null || Need<NFUnitInfo>(Shield) is null);
        var shieldScale = Part(Shield)?.Transform.LocalScale ?? Vector3.One;
        while (true)
        {
            yield return null;
            Part(Shield)?.Transform.LocalScale = Shows(idelDunSlot) ? shieldScale : Vector3.Zero;
            var anchor = Shows(attackRiotSlot) ? attackRiotPos : Shows(idelRiotSlot) ? idelRiotPos : null;
            if (anchor is null || Part(Fist) is not { } fist || fist.Transform.Parent == anchor) continue;
            fist.Object.SetParent(anchor.Object);
            fist.Transform.LocalPosition = Vector3.Zero;
            fist.Transform.LocalAngles = Vector3.Zero;
        }
    }
}
