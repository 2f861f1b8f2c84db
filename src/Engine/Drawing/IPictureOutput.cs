namespace Keepfall.Engine;

/// <summary>Shows what cameras see.</summary>
public interface IPictureOutput
{
    /// <summary>Puts quads into the camera's picture, whose corners are (-1, -1) and (1, 1); its clear colour comes first.</summary>
    void Draw(Camera camera, QuadBuffer quads);
}
