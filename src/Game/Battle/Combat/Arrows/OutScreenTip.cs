using System.Numerics;

namespace Keepfall.Game;

/// <summary>Marks at the top of the screen where a projectile flies above the picture.</summary>
public sealed class OutScreenTip : Component
{
    static readonly Vector3 parked = new(0, 1000, 0);

    /// <summary>The look for an opponent's projectile, and for one of the player's side.</summary>
    public SceneObject opposing = null!, own = null!;

    /// <summary>Creates a hidden marker on the fight's canvas; null without a canvas or a template.</summary>
    public static OutScreenTip? Create()
    {
        if (NFCamera.current?.canvas is not { } canvas) return null;
        var tip = FResTool.current?.outScreenTipTemplate?.Create(canvas.Object).Get<OutScreenTip>();
        tip?.Hide();
        return tip;
    }

    public void Follow(NFArrow arrow)
    {
        var top = arrow.topPos!.Position;
        if (NFCamera.current is not { canvas: { } canvas, cameraRange.Max.Y: var edge } || top.Y <= edge)
        {
            Hide();
            return;
        }
        own.Active = arrow.team == NFFight.current?.currentTeam;
        opposing.Active = !own.Active;
        Object.Active = true;
        Transform.Position = TrasformTool.WorldPostionToCanvas(top with { Y = edge }, canvas);
    }

    public void Hide()
    {
        Transform.Position = parked;
        Object.Active = false;
    }
}
