using System.Numerics;

namespace Keepfall.Game;

/// <summary>The parts of the ball that don't spin with it: highlight, trail and shadow. It also swaps the ball's looks in its rage.</summary>
[Needs(NFActionMount_03000Control.Rage)]
public sealed class BallLook : UnitScript<NFServant>
{
    /// <summary>The speeds at which the trail begins and has its full length.</summary>
    const float TrailFrom = 3, TrailFull = 16;

    public Transform light = null!, wake = null!, shadow = null!;
    public SceneObject[] calm = [], raging = [];

    /// <summary>World height of the pitch.</summary>
    public float groundY;

    protected override void OnLateFrame()
    {
        if (!Life.Alive) return;
        var rages = Need<bool>(NFActionMount_03000Control.Rage);
        foreach (var part in calm) part.Active = !rages;
        foreach (var part in raging) part.Active = rages;

        light.Rotation = shadow.Rotation = Camera.Main?.Transform.Rotation ?? Quaternion.Identity;
        shadow.Position = Transform.Position.SetY(groundY);
        var speed = unit.trans!.speed;
        wake.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(speed.Y, speed.X));
        wake.LocalScale = Vector3.One.SetX(Math.Clamp((speed.Length() - TrailFrom) / (TrailFull - TrailFrom), 0, 1));
    }
}
