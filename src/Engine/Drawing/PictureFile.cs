using StbImageSharp;

namespace Keepfall.Engine;

/// <summary>Decodes PNG and JPEG files.</summary>
public static class PictureFile
{
    /// <summary>Upper limit of width and height in pixels.</summary>
    const int Largest = 4096;

    /// <summary>With which a file begins.</summary>
    static ReadOnlySpan<byte> Jpeg => [0xFF, 0xD8, 0xFF];

    /// <summary>The whole picture as a sprite with its origin in the middle; null when the bytes are no picture.</summary>
    public static Sprite? Read(string name, ReadOnlyMemory<byte> bytes, int mostPixels = Largest * Largest)
    {
        // The decoder knows more kinds, and is less careful with them.
        var isPng = bytes.Span.StartsWith(PngFile.Signature);
        if (!isPng && !bytes.Span.StartsWith(Jpeg)) return null;
        using var file = new EndingStream(bytes.ToArray());
        ImageResult image;
        try
        {
            if (ImageInfo.FromStream(file) is not { Width: <= Largest, Height: <= Largest } info || info.Width * info.Height > mostPixels) return null;
            if (isPng && !PngFile.IsSound(bytes.Span, info.Width, info.Height)) return null;
            file.Position = 0;
            image = ImageResult.FromStream(file, ColorComponents.RedGreenBlueAlpha);
        }
        catch (Exception e) when (e is InvalidOperationException or IndexOutOfRangeException or ArgumentException or EndOfStreamException)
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

    /// <summary>Throws when it is read far beyond its end: the decoder takes that for zeros, and in damaged files waits forever for something else.</summary>
    sealed class EndingStream(byte[] bytes) : MemoryStream(bytes)
    {
        /// <summary>Reads beyond the end that undamaged files need too.</summary>
        const int MostReads = 4096;

        int reads;

        public override int ReadByte() => Checked(base.ReadByte(), end: -1);

        public override int Read(byte[] buffer, int offset, int count) => count == 0 ? 0 : Checked(base.Read(buffer, offset, count), end: 0);

        int Checked(int read, int end) => read != end || ++reads < MostReads ? read : throw new EndOfStreamException();
    }
}
