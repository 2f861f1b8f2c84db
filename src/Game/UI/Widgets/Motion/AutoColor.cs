namespace Keepfall.Game;

/// <summary>Pulses between two colours, for lamps and warnings.</summary>
public sealed class AutoColor : Rhythm
{
    public Color color1 = Color.White, color2 = Color.White;

    protected override void Show(float wave) => Get<Visual>()!.Color = Color.Lerp(color1, color2, (wave + 1) / 2);
}
