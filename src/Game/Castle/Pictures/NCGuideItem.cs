namespace Keepfall.Game;

/// <summary>A cell of the castle's grid. While a part is dragged it shows whether the part fits there.</summary>
public sealed class NCGuideItem : Component
{
    const float Dimmed = 100 / 255f;

    static readonly Color blue = new(55 / 255f, 221 / 255f, 213 / 255f), red = new(236 / 255f, 23 / 255f, 19 / 255f);

    public Image bg = null!;
    public Sprite plain = null!, fit = null!, blocked = null!;

    public void ShowPlain() => Show(plain, Color.White);

    /// <param name="lit">The dragged part is over it.</param>
    public void ShowMarker(bool fits, bool lit) => Show(fits ? fit : blocked, (fits ? blue : red).WithAlpha(lit ? 1 : Dimmed));

    void Show(Sprite sprite, Color color)
    {
        bg.Sprite = sprite;
        bg.Color = color;
    }
}
