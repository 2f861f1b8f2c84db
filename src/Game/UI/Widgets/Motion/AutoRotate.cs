using System.Numerics;

namespace Keepfall.Game;

/// <summary>Rotates steadily, or in eased whole turns with a pause after every other one.</summary>
public class AutoRotate : Component
{
    /// <summary>The axes of the steady rotation.</summary>
    public bool X, Y = true, Z;

    /// <summary>The angles about the other axes.</summary>
    public Vector3 defaultAngle;

    /// <summary>Eased turns about the z axis; read once at the start.</summary>
    public bool useTween;

    /// <summary>Pauses the steady rotation.</summary>
    public bool stopRotate;

    /// <summary>Templates may set it, but nothing reads it.</summary>
    public bool editorDontRotate;

    float current;

    /// <summary>Degrees a second.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Override to vary the speed.</summary>
    protected virtual float SpeedNow => Speed;

    public void StopRotate() => stopRotate = true;

    public void StartRotate() => stopRotate = false;

    protected override void OnStart()
    {
        if (!useTween || Speed == 0) return;
        Tween.InOrder(Turn(), Tween.Wait(Rng.Unit), Turn()).Repeat(-1, LoopKind.Onward);

        Tween Turn() => Transform.TweenTurn(new(0, 0, MathF.CopySign(360, Speed)), 360 / MathF.Abs(Speed)).With(Ease.SineInOut);
    }

    protected override void OnMotion()
    {
        if (useTween || stopRotate) return;
        current = (current + Time.Delta * SpeedNow) % 360;
        Transform.LocalRotation = Angles.FromEuler(new(X ? current : defaultAngle.X, Y ? current : defaultAngle.Y, Z ? current : defaultAngle.Z));
    }
}
