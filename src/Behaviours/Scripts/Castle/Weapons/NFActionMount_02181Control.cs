using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The balloon basket. At "fly" it ties the tree's balloons to its bodies, rises to the top of its dock and cruises forward.
/// It sinks after a while and as balloons pop, and falls without any.
/// </summary>
[Needs("向前速度", "气球的力", "起始平飞时间", "起始向下力", "销毁向下力", "起始向上力")]
public sealed class NFActionMount_02181Control : UnitScript<NFServant>
{
    const float FullControl = 100, FallingControl = 90;

    /// <summary>The basket is destroyed this far below its side's hero position.</summary>
    const float FloorDepth = 3.5f;

    /// <summary>The share of its room that each balloon has until it comes out at the top.</summary>
    const float Huddled = .33f;

    /// <summary>Seconds from there until it has all of it.</summary>
    const float SpreadTime = 4;

    /// <summary>World units below the top at which a balloon is out.</summary>
    const float Margin = .5f;

    /// <summary>The orders of basket, balloons and ropes: behind what stands in the castle at first, then among the units.</summary>
    const int startBaseLayer = -13000, FlyingLayer = -3000;

    readonly List<(NFUnitInfo Balloon, Body Body)> tied = [];
    Body[] childBodys = [];
    int maxCount;

    /// <summary>The height at which it cruises.</summary>
    float startY;

    protected override void Wake() => childBodys =
    [
        .. Object.FindAllBelow<NFActionMount_Flag>(inactiveToo: true).Where(flag => flag.tag == "fly")
            .Select(static flag => new Body(flag.trans, flag.Get<CircleShape>()!, flag.Object.FindBelow<Line>(inactiveToo: true)!)),
    ];

    protected override void Begin()
    {
        foreach (var body in childBodys) body.Place.Object.Active = false;
        Sort(unit, startBaseLayer);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "fly" || !Life.Alive) return;
        foreach (var (balloon, body) in (Need<List<NFUnitInfo>>(tree, "生成集合") ?? []).Zip(childBodys)) Tie(balloon, body);
        maxCount = tied.Count;
        startY = Dock.topPosition.Y;
        var motion = unit.trans!;
        motion.SetType(Decides ? NFTransformType.Sender : NFTransformType.Reciver);
        motion.SetControlForceX(FullControl);
        motion.SetControlForceY(FullControl);
        Run(Fly(motion));
        EachStep(Carry);
    }

    protected override void Die(NFDestroyEvent? e)
    {
        foreach (var (balloon, _) in tied.ToArray()) balloon.unit?.MyDestroy(NFDestroyEvent.OfItself(balloon.unit));
    }

    NFUnitInfo Dock => unit.creater ?? unit.GetInfo()!;

    static void Sort(NFUnit part, int baseLayer)
    {
        if (part.Get<NFSpriteLayerControl>() is not { } layers) return;
        layers.baseLayer = baseLayer;
        layers.UpdateLayer(useDis: true);
    }

    void Tie(NFUnitInfo record, Body body)
    {
        if (record is not { destroyed: false, unit: { } balloon }) return;
        body.Room.Size = body.Radius * Huddled;
        Sort(balloon, startBaseLayer);
        QelEvent<NFAddImpulseEvent> pushed = push => unit.trans!.AddImpulse(push.impulse.X / 1.5f, push.impulse.Y / 1.5f, push.openG);
        Action? untie = null;
        QelEvent<NFDestroyEvent?> popped = _ => untie!();
        untie = While(balloon, () =>
        {
            tied.Add((record, body));
            body.Place.Object.Active = true;
            balloon.trans?.OnAddImpulse += pushed;
            balloon.OnMyDestroy += popped;
        }, () =>
        {
            tied.Remove((record, body));
            body.Place.Live()?.Object.Active = false;
            balloon.trans?.OnAddImpulse -= pushed;
            balloon.OnMyDestroy -= popped;
        });
    }

    IEnumerator Fly(NFTransform motion)
    {
        var endY = Dock.heartPosition.Y;
        motion.SetTargetSpeed(0, Need<float>("起始向上力"));
        while (Transform.Position.Y < startY) yield return null;

        Sort(unit, FlyingLayer);
        foreach (var (balloon, _) in tied) Sort(balloon.unit!, FlyingLayer);
        var cruise = Need<Vector3>("向前速度") * (unit.team?.type == TeamType.Left ? 1 : -1);
        motion.SetTargetSpeed(cruise.X, cruise.Y);
        var sinking = 0f;
        var stopDown = false;
        for (var levelTime = Need<float>("起始平飞时间"); ; levelTime -= QelFixedUpdateManager.deltaTime)
        {
            yield return null;
            stopDown |= levelTime < 0 && Transform.Position.Y < endY;
            sinking = levelTime < 0 && !stopDown ? float.Lerp(sinking, Need<float>("起始向下力"), .02f) : 0;
            var lost = tied.Count == maxCount ? 0 : Need<float>(tied.Count > 0 ? "气球的力" : "销毁向下力");
            // In steps, because each change is sent to the other client.
            motion.SetTargetSpeed(cruise.X, -MathF.Round(sinking, 1) - lost);
            if (tied.Count > 0 || maxCount == 0) continue;
            motion.SetControlForceY(FallingControl);
            motion.SetUseGravity(true);
            if (Transform.Position.Y < unit.team?.rolePosition.Y - FloorDepth) break;
        }
        DestroyUnit(unit);
    }

    void Carry()
    {
        foreach (var (_, body) in tied)
        {
            if (body.Place.Position.Y > startY - Margin)
                body.Room.Size = MathF.Min(body.Radius, body.Room.Size + body.Radius * (1 - Huddled) / SpreadTime * QelFixedUpdateManager.deltaTime);
            body.Place.LocalPosition = body.Rest with { X = body.Rest.X * body.Room.Size / body.Radius };
        }
    }

    protected override void OnLateFrame()
    {
        foreach (var (record, body) in tied)
        {
            if (record.unit is not { } balloon) continue;
            balloon.PlaceAt(body.Place.Position);
            balloon.Transform.Rotation = Angles.Between(Vector3.UnitY, (body.Place.Position - unit.heart!.Position).SetZ(0).Unit());
            body.Rope.SetPoints([unit.topPos!.Position, balloon.topPos!.Position]);
        }
    }

    /// <summary>Where a balloon hangs. The less room the balloons have, the closer they hang together.</summary>
    sealed record Body(Transform Place, CircleShape Room, Line Rope)
    {
        public Vector3 Rest { get; } = Place.LocalPosition;

        public float Radius { get; } = Room.Size;
    }
}
