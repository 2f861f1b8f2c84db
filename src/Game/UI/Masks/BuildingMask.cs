namespace Keepfall.Game;

/// <summary>Covers the screen while something is built. Its bar fills over that time.</summary>
public sealed class BuildingMask : Component
{
    public Image slider = null!;

    public void Open(float duration)
    {
        slider.Transform.LocalScale = new(0, 1, 1);
        slider.Transform.Tween(Prop.ScaleX, 1, duration).With(Ease.Linear).WhenDone(Object.Destroy);
    }
}
