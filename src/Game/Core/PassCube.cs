namespace Keepfall.Game;

/// <summary>Shows on a sprite's object what a camera sees, in place of the camera's own picture on the screen.</summary>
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
