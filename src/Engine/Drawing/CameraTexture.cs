namespace Keepfall.Engine;

/// <summary>A camera's render target, usable like any other texture.</summary>
public sealed class CameraTexture(string name, int width, int height) : Texture
{
    public override string Name => name;

    public override int Width => width;

    public override int Height => height;
}
