namespace Keepfall.Game;

/// <summary>Turns the wheel into zoom steps, except while the tutorial blocks the screen.</summary>
public sealed class ControlScale : Component, IWheel
{
    /// <summary>1 zooms in a step, -1 out.</summary>
    public event QelEvent<float>? onChangeScale;

    public void OnWheel(PointerEvent e)
    {
        if (e.Wheel.Y != 0 && Novice.current is not { BlocksScreen: true }) onChangeScale?.Invoke(MathF.Sign(e.Wheel.Y));
    }
}
