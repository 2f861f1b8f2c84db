using System.Numerics;

namespace Keepfall.Game;

/// <summary>Base of the areas that act on projectiles and light units. They run alike on both clients.</summary>
[Needs("limitmass")]
public abstract class WindScript : UnitScript<NFRangeItem>
{
    protected const string Windproof = "不受风影响", Bubble = "水泡", Curving = "曲线", Ray = "射线";

    const float DefaultMass = 100, TorqueStep = .04f;

    /// <summary>Raised when the wind takes up a unit.</summary>
    public event QelEvent? OnAffectArrows;

    protected float limitMass { get; private set; }

    protected override void Begin() => limitMass = Need<float>("limitmass");

    protected static float MassOf(NFUnit target) => target.GetDefP("mass", DefaultMass);

    /// <summary>The torque that turns a projectile's speed by one degree in its next step.</summary>
    protected static float TorquePerDegree(NFUnit arrow) => MassOf(arrow) / TorqueStep / arrow.GetDefP("speedrate", 1f);

    /// <summary>Degrees from the x axis, -180 to 180.</summary>
    protected static float Heading(NFTransform motion) => motion.speed == default ? 0 : VectorTool.GetAngle(motion.speed, Vector2.UnitX);

    /// <summary>0 for a unit that faces straight up or down, 1 or -1 from 45 degrees off that.</summary>
    protected static float Flatness(NFUnit target) => target.Transform.Right is { X: not 0 } facing ? Math.Clamp(facing.X / facing.Y, -1, 1) : 0;

    protected static void StopSteering(NFTransform motion)
    {
        motion.SetControlForceX(0);
        motion.SetControlForceY(0);
        motion.SetTargetSpeed(0, 0);
    }

    /// <summary>1 for a unit to the right of the wind's centre, else -1.</summary>
    protected float SideOf(NFUnit target) => target.Transform.Position.X > unit.Transform.Position.X ? 1 : -1;

    protected void RaiseAffectArrows() => OnAffectArrows?.Invoke();
}
