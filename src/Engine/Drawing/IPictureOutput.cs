namespace Keepfall.Engine;

/// <summary>The rendering backend.</summary>
public interface IPictureOutput
{
    /// <summary>While true, drawing is skipped.</summary>
    bool Hidden => false;

    /// <summary>Puts quads into the camera's picture, whose corners are (-1, -1) and (1, 1); its clear colour comes first.</summary>
    void Draw(Camera camera, QuadBuffer quads);

    /// <summary>Called on a scene change; textures that only the old scene used may be released.</summary>
    void BeginScene()
    {
    }

    /// <summary>Makes a texture ready for drawing now, and keeps it so through this scene and the next.</summary>
    void Preload(Texture texture)
    {
    }
}
