using System.Numerics;

namespace Keepfall.Game;

public static partial class TrasformTool
{
    /// <summary>Converts a fight position to the UI world position at the same screen point.</summary>
    public static Vector3 FightWorldPosToUIWorldPos(Vector3 position)
    {
        var fight = NFCamera.current!.cam;
        return ZUITool.instance!.uiCamera.ScreenToWorld(fight.WorldToScreen(position), fight.DepthOf(position));
    }

    /// <summary>Converts a fight position to a world position on the canvas's plane.</summary>
    public static Vector3 WorldPostionToCanvas(Vector3 position, Canvas? canvas)
    {
        if (canvas.IsLive()) return OnCanvas(canvas, NFCamera.current!.cam.WorldToScreen(position));
        Log.Error("WorldPostionToCanvas Error Canvas is Null!");
        return default;
    }

    /// <summary>Converts a position seen by the UI camera to a world position on the canvas's plane.</summary>
    public static Vector3 WorldPostionToCanvas2(Vector3 position, Canvas canvas) => OnCanvas(canvas, ZUITool.instance!.uiCamera.WorldToScreen(position));

    static Vector3 OnCanvas(Canvas canvas, Vector2 screen)
    {
        if (canvas.Camera?.ScreenToLocal(canvas.Transform, screen, out var local) == true) return canvas.Transform.PointToWorld(local.WithZ());
        Log.Error("WorldPostionToCanvas Error!");
        return default;
    }
}
