namespace Keepfall.Engine;

/// <summary>
/// A bundle file: a table of its atlas pages and assets, then their bytes. The table is read when the bundle opens, an asset
/// when it is first asked for, the pixels of a page only when a screen needs them.
/// </summary>
public sealed class AssetBundle : IDisposable
{
    /// <summary>Magic number and format version at the start of each bundle.</summary>
    public const int Signature = 'K' | 'F' << 8 | 'B' << 16 | 3 << 24;

    /// <summary>Bytes before the table: signature, length of the file, the build's fingerprint, length of the table.</summary>
    public const int HeaderLength = 4 + 8 + FingerprintLength + 4;
    public const int FingerprintLength = 32;

    readonly FileStream file;
    readonly Dictionary<string, Dictionary<string, Entry>> folders = new(StringComparer.OrdinalIgnoreCase);

    public string Name { get; }

    /// <summary>Hash of the build's inputs.</summary>
    public string Fingerprint { get; private set; } = "";
    public IReadOnlyList<AtlasPage> Pages { get; }

    public AssetBundle(string path)
    {
        Name = Path.GetFileName(path);
        try
        {
            // Sharing for deletion lets the builder replace the file while a game runs.
            file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        }
        catch (IOException error)
        {
            throw new AssetException($"Bundle {path} can't be opened: {error.Message}", error);
        }
        try
        {
            Pages = ReadTable();
        }
        catch (Exception error) when (error is IOException or FormatException or ArgumentException)
        {
            file.Dispose();
            throw new AssetException($"Bundle {path} is broken: {error.Message}", error);
        }
    }

    /// <summary>The size of the file in bytes.</summary>
    public long Length => file.Length;

    public IEnumerable<string> Folders => folders.Keys;

    public IEnumerable<string> Names(string folder) => folders.TryGetValue(folder, out var entries) ? entries.Keys : [];

    /// <summary>Folder and name of every asset of a kind.</summary>
    public IEnumerable<(string Folder, string Name)> AllOf(AssetKind kind) =>
        from folder in folders from entry in folder.Value.Values where entry.Kind == kind select (folder.Key, entry.Name);

    /// <summary>Loads and caches an asset; null if it is missing. Names ignore case.</summary>
    public T? Load<T>(string folder, string name) where T : class
    {
        if (Load(folder, name) is not { } asset) return null;
        // A template can also be loaded as its prototype or one of the prototype's components.
        return asset as T ?? (asset as Template)?.Part(typeof(T)) as T
            ?? throw new AssetException($"{Name}/{folder}/{name} is a {asset.GetType().Name}, not a {typeof(T).Name}");
    }

    public IAsset? Load(string folder, string name)
    {
        if (!folders.TryGetValue(folder, out var entries) || !entries.TryGetValue(name, out var entry)) return null;
        return entry.Asset ??= Read(entry, folder);
    }

    public void Dispose() => file.Dispose();

    internal void ForgetTemplates()
    {
        foreach (var folder in folders.Values)
            foreach (var entry in folder.Values)
                if (entry.Asset is Template) entry.Asset = null;
    }

    internal byte[] ReadBytes(long offset, int length)
    {
        if (length < 0 || length > file.Length)
            throw new EndOfStreamException($"a block of {length} bytes can't be in it");
        var bytes = new byte[length];
        for (int read, done = 0; done < length; done += read)
        {
            read = RandomAccess.Read(file.SafeFileHandle, bytes.AsSpan(done), offset + done);
            if (read == 0)
                throw new EndOfStreamException("it ends too early");
        }
        return bytes;
    }

    AtlasPage[] ReadTable()
    {
        using var header = new BinaryReader(new MemoryStream(ReadBytes(0, HeaderLength)));
        if (header.ReadInt32() != Signature)
            throw new FormatException("not a bundle of this version, build the content again");
        if (header.ReadInt64() != file.Length)
            throw new FormatException("it ends too early");
        Fingerprint = Convert.ToHexString(header.ReadBytes(FingerprintLength));
        var tableLength = header.ReadInt32();

        using var table = new AssetReader(ReadBytes(HeaderLength, tableLength), this, "", "");
        var data = HeaderLength + tableLength;
        var index = 0;
        var pages = table.ReadArray(r =>
        {
            var (width, height) = (r.ReadUInt16(), r.ReadUInt16());
            if (Math.Max(width, height) > AtlasPage.LongestSide) throw new FormatException($"a page can't have {width}x{height} pixels");
            return new AtlasPage(this, index++, width, height, r.ReadArray(band => (data + band.ReadInt64(), band.ReadInt32())));
        });
        for (var i = table.ReadInt32(); i > 0; i--)
        {
            var folder = table.ReadString();
            if (!folders.TryGetValue(folder, out var entries))
                folders.Add(folder, entries = new(StringComparer.OrdinalIgnoreCase));
            var entry = new Entry(table.ReadString(), (AssetKind)table.ReadByte(), data + table.ReadInt64(), table.ReadInt32());
            entries.Add(entry.Name, entry);
        }
        return pages;
    }

    IAsset Read(Entry entry, string folder)
    {
        try
        {
            var length = entry.Kind switch { AssetKind.Sound => SoundClip.HeadLength, AssetKind.Font => 0, _ => entry.Length };
            using var reader = new AssetReader(ReadBytes(entry.Offset, length), this, folder, entry.Name);
            return entry.Kind switch
            {
                AssetKind.Sprite => Sprite.Read(reader),
                AssetKind.Sound => SoundClip.Read(reader, this, entry.Offset),
                AssetKind.Font => new FontFile(entry.Name, () => ReadBytes(entry.Offset, entry.Length)),
                AssetKind.Rig => RigData.Read(reader),
                AssetKind.Data => DataFile.Read(reader),
                AssetKind.Template => Template.Read(reader),
                _ => throw new FormatException($"unknown kind {entry.Kind}"),
            };
        }
        catch (Exception error) when (error is IOException or FormatException or ArgumentException)
        {
            throw new AssetException($"{Name}/{folder}/{entry.Name} is broken: {error.Message}", error);
        }
    }

    sealed record Entry(string Name, AssetKind Kind, long Offset, int Length)
    {
        public IAsset? Asset { get; set; }
    }
}
