namespace Keepfall.Game;

/// <summary>Pictures whose origin is where they stand.</summary>
static class StandingPicture
{
    /// <summary>Shows a picture at its own size, standing on the parent's middle. Does nothing if there is none of that name.</summary>
    public static void Stand(this Image image, ZResTool.AtlasType atlas, string? name)
    {
        if (ZResTool.GetSprite(atlas, name ?? "") is not { } picture) return;
        image.Sprite = picture;
        image.TakeSpriteSize();
        image.Rect.AnchoredPosition = picture.Box.Center;
    }
}
