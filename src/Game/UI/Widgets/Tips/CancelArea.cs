namespace Keepfall.Game;

/// <summary>Pulses while something can be dropped on it to take it back.</summary>
public sealed class CancelArea : Component
{
    public Image Img = null!;

    protected override void OnFrame() => Img.Color = Color.White.WithAlpha(.8f + .2f * MathF.Abs(MathF.Sin(4 * Time.Now)));
}
