using StbImageSharp;

namespace Keepfall.Engine;

/// <summary>Decodes PNG and JPEG files.</summary>
public static class PictureFile
{
    /// <summary>Upper limit of width and height in pixels.</summary>
    const int Largest = 4096;

    /// <summary>With which the files begin.</summary>
    static ReadOnlySpan<byte> Png => [0x89, 0x50, 0x4E, 0x47];
    static ReadOnlySpan<byte> Jpeg => [0xFF, 0xD8, 0xFF];

    /// <summary>The whole picture as a sprite with its origin in the middle; null when the bytes are no picture.</summary>
    public static Sprite? Read(string name, ReadOnlyMemory<byte> bytes)
    {
        // The decoder knows more kinds, and is less careful with them.
        if (!bytes.Span.StartsWith(Png) && !bytes.Span.StartsWith(Jpeg)) return null;
        using var file = new MemoryStream(bytes.ToArray());
        if (ImageInfo.FromStream(file) is not { Width: <= Largest, Height: <= Largest }) return null;
        file.Position = 0;
        ImageResult image;
        try
        {
            image = ImageResult.FromStream(file, ColorComponents.RedGreenBlueAlpha);
        }
        catch (Exception e) when (e is InvalidOperationException or IndexOutOfRangeException or ArgumentException)
        {
            return null;
        }
        var pixels = image.Data;
        for (var i = 0; i < pixels.Length; i += 4)
            for (var channel = 0; channel < 3; channel++)
                pixels[i + channel] = (byte)((pixels[i + channel] * pixels[i + 3] + 127) / 255);
        return Whole(new PixelTexture(name, image.Width, image.Height, pixels));
    }

    /// <summary>A texture as one sprite, a unit for each pixel.</summary>
    public static Sprite Whole(Texture texture)
    {
        var (width, height) = (texture.Width, texture.Height);
        var box = new Area(-width / 2f, -height / 2f, width, height);
        return new() { Name = texture.Name, Texture = texture, X = 0, Y = 0, Width = width, Height = height, Box = box, Drawn = box };
    }
}
