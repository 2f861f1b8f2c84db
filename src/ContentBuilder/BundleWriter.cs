using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Writes the bundle files that <see cref="AssetBundle"/> reads.</summary>
public static class BundleWriter
{
    /// <summary>What the bundle was built from, or nothing when there is no usable bundle.</summary>
    public static byte[]? ReadFingerprint(string path)
    {
        if (!File.Exists(path))
            return null;
        using var file = new BinaryReader(File.OpenRead(path));
        return file.BaseStream.Length > AssetBundle.HeaderLength && file.ReadInt32() == AssetBundle.Signature && file.ReadInt64() == file.BaseStream.Length
            ? file.ReadBytes(AssetBundle.FingerprintLength)
            : null;
    }

    /// <summary>Folders with large pictures are scenes. They get pages of their own, so that a screen loads no other screen's scene.</summary>
    static AtlasPacker PackPictures(IEnumerable<Product> products)
    {
        var atlas = new AtlasPacker();
        var folders = products.Where(p => p.Picture != null).DistinctBy(p => p.Picture).GroupBy(p => p.Folder, p => p.Picture!).ToLookup(folder => folder.Any(p => p.Width > 1024));
        foreach (var folder in folders[true])
            atlas.Add(folder);
        atlas.Add(folders[false].SelectMany(folder => folder));
        return atlas;
    }

    public static void Write(string path, byte[] fingerprint, IReadOnlyList<Product> products)
    {
        var atlas = PackPictures(products);
        var places = atlas.Pages.SelectMany((page, i) => page.Placed.Select(p => (p.Picture, Place: (Page: i, p.X, p.Y)))).ToDictionary(p => p.Picture, p => p.Place);

        using var data = new MemoryStream();
        using var assets = new AssetWriter(data);
        using var tableBytes = new MemoryStream();
        using var table = new AssetWriter(tableBytes);
        var offset = 0L;
        table.WriteArray(atlas.Pages, (w, page) =>
        {
            w.Write((ushort)page.Width);
            w.Write((ushort)page.Height);
            w.Write(offset);
            offset += page.Width * page.Height * 4L;
        });
        table.Write(products.Count);
        var written = new Dictionary<byte[], (long Start, int Length)>();
        foreach (var product in products)
        {
            table.Write(product.Folder);
            table.Write(product.Name);
            table.Write((byte)product.Kind);
            if (!written.TryGetValue(product.Data, out var stored))
                written.Add(product.Data, stored = Write(product));
            table.Write(offset + stored.Start);
            table.Write(stored.Length);
        }

        (long, int) Write(Product product)
        {
            var start = data.Position;
            if (product.Picture is { } picture)
            {
                var place = places[picture];
                assets.Write((byte)place.Page);
                assets.Write((ushort)place.X);
                assets.Write((ushort)place.Y);
                assets.Write((ushort)picture.Width);
                assets.Write((ushort)picture.Height);
            }
            assets.Write(product.Data);
            return (start, (int)(data.Position - start));
        }

        Files.WriteWhole(path, stream =>
        {
            using var file = new BinaryWriter(stream);
            file.Write(AssetBundle.Signature);
            file.Write(AssetBundle.HeaderLength + tableBytes.Length + offset + data.Length);
            file.Write(fingerprint);
            file.Write((int)tableBytes.Length);
            file.Write(tableBytes.ToArray());
            foreach (var page in atlas.Pages)
                file.Write(page.Draw());
            file.Write(data.GetBuffer().AsSpan(0, (int)data.Length));
        });
    }
}
