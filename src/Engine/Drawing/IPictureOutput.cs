namespace Keepfall.Engine;

/// <summary>Shows what cameras see.</summary>
public interface IPictureOutput
{
    /// <summary>Nobody can see the pictures, so none are made.</summary>
    bool Hidden => false;

    /// <summary>Puts quads into the camera's picture, whose corners are (-1, -1) and (1, 1); its clear colour comes first.</summary>
    void Draw(Camera camera, QuadBuffer quads);

    /// <summary>What only the scene before used may be released.</summary>
    void BeginScene()
    {
    }

    /// <summary>Makes a texture ready for drawing now, and keeps it so through this scene and the next.</summary>
    void Preload(Texture texture)
    {
    }
}
