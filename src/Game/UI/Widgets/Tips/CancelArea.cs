namespace Keepfall.Game;

/// <summary>A pulsing drop area that cancels a drag.</summary>
public sealed class CancelArea : Component
{
    public Image Img = null!;

    protected override void OnFrame() => Img.Color = Color.White.WithAlpha(.8f + .2f * MathF.Abs(MathF.Sin(4 * Time.Now)));
}
