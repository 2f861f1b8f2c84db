/*
 * Lays out a bundle as a header, a table, the compressed bands of the atlas pages and the data of
 * the products. Write lets PackPictures place the pictures and Compress pack the pages, then
 * builds table and data in memory, since the header needs their lengths. ReadFingerprint reads the
 * start of that header back, so the two must agree on the order and size of its fields.
 */
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Writes the bundle files that <see cref="AssetBundle"/> reads.</summary>
public static class BundleWriter
{
    /// <summary>The hash of the sources that a bundle was built from; null when there is no usable bundle.</summary>
    public static byte[]? ReadFingerprint(string path)
    {
        if (!File.Exists(path))
            return null;
        using var file = new BinaryReader(File.OpenRead(path));
        // The checks run in this order because each read moves the stream on: signature, total
        // length, then fingerprint. A file that was cut short no longer matches its stored length
        // and gives null.
        return file.BaseStream.Length > AssetBundle.HeaderLength && file.ReadInt32() == AssetBundle.Signature && file.ReadInt64() == file.BaseStream.Length
            ? file.ReadBytes(AssetBundle.FingerprintLength)
            : null;
    }

    /// <summary>
    /// Pages are small and never shared between source files, so that a screen or a unit loads little besides its own art. They are filled in the
    /// order of a file's sprites; a sprite larger than a page gets one of its own.
    /// </summary>
    static AtlasPacker PackPictures(IEnumerable<Product> products)
    {
        var atlas = new AtlasPacker();
        // Products that share a picture get one place for it, on a page of the first product's
        // source.
        foreach (var file in products.Where(p => p.Picture != null).DistinctBy(p => p.Picture).GroupBy(p => p.Source, p => p.Picture!))
        {
            List<Picture> page = [];
            var room = 0;
            foreach (var picture in file)
            {
                var pixels = picture.Width * picture.Height;
                // Room counts bare pixels, without the packer's margins. With a side of 512 there
                // are 262144: two pictures of 300x300 leave 82144, so a third, of 90000, starts a
                // new page. A picture larger than the page makes room negative, so that the next
                // one closes the page at once.
                if (pixels > room && page.Count > 0)
                {
                    // Add places everything before it returns, so the list can be emptied and used
                    // again.
                    atlas.Add(page);
                    page.Clear();
                }
                if (page.Count == 0) room = file.Key.PageSide * file.Key.PageSide;
                room -= pixels;
                page.Add(picture);
            }
            atlas.Add(page);
        }
        return atlas;
    }

    static byte[][] Compress(AtlasPacker.Page page)
    {
        var (pixels, height) = (page.Draw(), page.Height);
        var bands = new byte[PagePixels.BandCount(height)][];
        // Bands are packed independently, each into its own slot.
        Parallel.For(0, bands.Length, band => bands[band] = PagePixels.Pack(pixels.AsSpan(PagePixels.BandOf(band, page.Width, height)), page.Width));
        return bands;
    }

    public static void Write(string path, byte[] fingerprint, IReadOnlyList<Product> products)
    {
        var atlas = PackPictures(products);
        var places = atlas.Pages
            .SelectMany((page, index) => page.Placed.Select(placed => (placed.Picture, Place: (Page: index, placed.X, placed.Y))))
            .ToDictionary(placed => placed.Picture, placed => placed.Place);

        using var data = new MemoryStream();
        using var assets = new AssetWriter(data);
        using var tableBytes = new MemoryStream();
        using var table = new AssetWriter(tableBytes);
        var offset = 0L;
        // Compressed before the table is written, because the table holds the length of each band.
        var bands = atlas.Pages.ToDictionary(page => page, Compress);
        table.WriteArray(atlas.Pages, (w, page) =>
        {
            w.Write((ushort)page.Width);
            w.Write((ushort)page.Height);
            // Offsets count from the first band's start. The loop that writes the bands to the
            // file must keep this order of pages and bands. Afterwards offset is the length of all
            // bands together.
            w.WriteArray(bands[page], (_, band) =>
            {
                w.Write(offset);
                w.Write(band.Length);
                offset += band.Length;
            });
        });
        table.Write(products.Count);
        // Arrays are compared by reference here, so products that hold the very same Data array
        // share one stored block, while equal bytes in two arrays are stored twice.
        var written = new Dictionary<byte[], (long Start, int Length)>();
        foreach (var product in products)
        {
            table.Write(product.Folder);
            table.Write(product.Name);
            table.Write((byte)product.Kind);
            if (!written.TryGetValue(product.Data, out var stored))
                written.Add(product.Data, stored = Write(product));
            // The data follows the bands, so their total length is added: with 1000 bytes of
            // bands, a block at 40 is found at 1040.
            table.Write(offset + stored.Start);
            table.Write(stored.Length);
        }

        (long, int) Write(Product product)
        {
            var start = data.Position;
            // A sprite's page, position and size in pixels come before its other data. The
            // position is that of the picture itself, inside the repeated edge.
            if (product.Picture is { } picture)
            {
                var place = places[picture];
                assets.Write((ushort)place.Page);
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
            // Must equal the final file length, or ReadFingerprint rejects the bundle.
            file.Write(AssetBundle.HeaderLength + tableBytes.Length + offset + data.Length);
            file.Write(fingerprint);
            file.Write((int)tableBytes.Length);
            file.Write(tableBytes.ToArray());
            foreach (var band in atlas.Pages.SelectMany(page => bands[page]))
                file.Write(band);
            // The buffer may be longer than what was written to it, hence the cut to Length.
            file.Write(data.GetBuffer().AsSpan(0, (int)data.Length));
        });
    }
}
