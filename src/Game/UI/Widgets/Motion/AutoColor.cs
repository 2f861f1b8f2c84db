namespace Keepfall.Game;

/// <summary>Pulses between two colours, for lamps and warnings.</summary>
public sealed class AutoColor : Component
{
    public Color color1 = Color.White, color2 = Color.White;

    /// <summary>Radians a second; at 1 a pulse takes 2π seconds.</summary>
    public float rate = 1;

    protected override void OnMotion() => Get<Visual>()!.Color = Color.Lerp(color1, color2, (MathF.Sin(Time.Now * rate) + 1) / 2);
}
