namespace Keepfall.LocalServer;

/// <summary>Where the server's players meet outside the game: a name and a picture that its owner has set.</summary>
static class OfficialAccount
{
    const int LargestPicture = 1 << 20;

    static ReadOnlySpan<byte> Png => [0x89, (byte)'P', (byte)'N', (byte)'G'];

    static ReadOnlySpan<byte> Jpeg => [0xff, 0xd8, 0xff];

    public static bool Exists(LocalPeersOptions options) => options.OfficialId.Length > 0 && Picture(options) is not null;

    /// <summary>The path of the picture; null without a PNG or JPEG of at most 1 MB.</summary>
    public static string? Picture(LocalPeersOptions options)
    {
        var file = new FileInfo(Path.Combine(options.Folder, Path.GetFileName(options.OfficialPicture)));
        if (!file.Exists || file.Length > LargestPicture) return null;
        using var content = file.OpenRead();
        Span<byte> start = stackalloc byte[4];
        content.ReadAtLeast(start, start.Length, throwOnEndOfStream: false);
        return start.StartsWith(Png) || start.StartsWith(Jpeg) ? file.FullName : null;
    }
}
