using System.Numerics;

namespace Keepfall.Game;

/// <summary>The sticky bomb spins until it sticks, then shows the reach of its blast.</summary>
[Needs("attackrange")]
public sealed class NFActionMount_20055Control : ClingingShot
{
    /// <summary>How far in front of the bomb the ring is.</summary>
    const float InFront = 1.5f;

    NFActionMount_00020Rotate? rotator;
    Held<FightEffect> mountFE;

    protected override void Wake() => rotator = Object.FindBelow<NFActionMount_00020Rotate>(inactiveToo: true);

    protected override void Begin() => rotator?.stop = false;

    protected override void Attached()
    {
        rotator?.stop = true;
        mountFE.Value?.MyStop();
        mountFE = ShowEffect(EffectNamed("time"), Transform.Position);
        if (mountFE.Value?.Transform is not { } ring) return;
        ring.LocalScale = new(Need<float>("attackrange"));
        ring.LocalAngles = new(0, ViewDepth.Mirrored ? 180 : 0, 0);
    }

    protected override void OnLateFrame() => mountFE.Value?.Transform.Position = Transform.Position + new Vector3(0, 0, ViewDepth.Towards(InFront));
}
