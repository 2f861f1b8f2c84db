namespace Keepfall.Game;

/// <summary>Renders a camera into a texture and shows that on a sprite.</summary>
public sealed class PassCube : Component
{
    const int Width = 100, Height = 50;

    public Camera? useCamera;
    public SpriteVisual? mr;

    protected override void OnWake()
    {
        var film = new CameraTexture(Object.Path, Width, Height);
        useCamera?.Target = film;
        mr?.Sprite = PictureFile.Whole(film);
    }
}
