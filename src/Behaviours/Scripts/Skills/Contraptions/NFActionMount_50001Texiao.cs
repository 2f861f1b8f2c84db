using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Warns both players at the edge of the screen where the kite is about to enter.</summary>
public sealed class NFActionMount_50001Texiao : UnitScript<NFServant>
{
    const float Height = 5.2f, Inset = 2, Depth = 5;

    /// <summary>The marker goes once the kite has flown this far past it.</summary>
    const float Clearance = 7;

    const float GrowTime = .5f, ShrinkTime = .3f;

    /// <summary>The marker, pointing right.</summary>
    public Template ps = null!;

    Transform? temp;

    protected override void Begin()
    {
        if (NFCamera.current is not { cameraRange: var view }) return;
        var fromLeft = unit.team?.type == TeamType.Left;
        var x = fromLeft ? view.Min.X + Inset : view.Max.X - Inset;
        temp = ps.Create(NFFight.current?.Object).Transform;
        temp.Position = new(x, Height, ViewDepth.Towards(-Depth));
        temp.WorldAngles = new(0, fromLeft ? 0 : 180, 0);
        temp.LocalScale = Vector3.Zero;
        temp.Tween(Prop.Zoom, 1, GrowTime).With(Ease.QuadIn);
        RunFrames(WatchEdge(MathF.Abs(x) - Clearance));
    }

    protected override void End() => RemoveMarker();

    IEnumerator WatchEdge(float limit)
    {
        do yield return null;
        while (MathF.Abs(Transform.Position.X) >= limit);
        RemoveMarker();
    }

    void RemoveMarker()
    {
        if (temp.Live() is not { } marker) return;
        temp = null;
        marker.StopTweens();
        marker.Tween(Prop.Zoom, 0, ShrinkTime).With(Ease.QuartIn).WhenDone(marker.Object.Destroy);
    }
}
