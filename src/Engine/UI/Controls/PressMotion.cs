using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Shrinks its object a little while the control on it is pressed, and lets it spring back.</summary>
public sealed class PressMotion : Component
{
    Control? control;
    Tween running;
    bool moved;

    public float Scale { get; set; } = .94f;

    public float PressTime { get; set; } = .3f;

    public float ReleaseTime { get; set; } = .6f;

    /// <summary>The scale at rest. What is mirrored stays so.</summary>
    Vector3 Rest => new(MathF.CopySign(1, Transform.LocalScale.X), MathF.CopySign(1, Transform.LocalScale.Y), 1);

    protected override void OnEnable()
    {
        control = Get<Control>();
        if (control is not null) control.StateChanged += Move;
    }

    protected override void OnDisable()
    {
        if (control is not null) control.StateChanged -= Move;
        if (!moved) return;
        moved = false;
        running.Stop();
        Transform.LocalScale = Rest;
    }

    void Move(ControlState state)
    {
        var pressed = state == ControlState.Pressed;
        if (!pressed && !moved) return;
        moved = true;
        running.Stop();
        running = Transform.Tween(Prop.Scale, Rest * (pressed ? Scale : 1), pressed ? PressTime : ReleaseTime).With(pressed ? Ease.Unset : Ease.BackOut);
    }
}
