namespace Keepfall.Engine;

/// <summary>A picture that a camera draws, to be shown like any other.</summary>
public sealed class CameraTexture(string name, int width, int height) : Texture
{
    public override string Name => name;

    public override int Width => width;

    public override int Height => height;
}
