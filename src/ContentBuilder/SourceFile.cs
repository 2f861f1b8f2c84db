using System.Text.Json;
using System.Xml;
using System.Xml.Linq;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>A file to import, with the assets and mistakes that came of it. Its path says where the assets go: content/bundle/folder/file.</summary>
public sealed class SourceFile(string contentDir, string path)
{
    readonly List<Product> products = [];
    readonly List<Copy> copies = [];
    readonly List<ContentError> errors = [];

    /// <summary>Relative to the content folder, with forward slashes.</summary>
    public string Path { get; } = System.IO.Path.GetRelativePath(contentDir, path).Replace('\\', '/');
    public string FullPath => path;
    public string ContentDir => contentDir;
    public string Name { get; } = System.IO.Path.GetFileNameWithoutExtension(path);
    public string Bundle => Path.Split('/')[0];

    /// <summary>
    /// The folder of its assets: the first one below the bundle, for deeper ones only sort the sources. In the overlay it is the bundle and folder
    /// whose assets are replaced.
    /// </summary>
    public string Folder => string.Join('/', Path.Split('/')[1..(Bundle == Assets.Overlay ? 3 : 2)]);

    /// <summary>In pixels. An atlas page takes sprites until a square with this side would be full.</summary>
    public int PageSide { get; set; } = 256;

    public IReadOnlyList<Product> Products => products;
    public IReadOnlyList<Copy> Copies => copies;
    public IReadOnlyList<ContentError> Errors => errors;

    /// <summary>Its elements and attributes have line numbers.</summary>
    public XElement ReadXml()
    {
        using var reader = XmlReader.Create(path, new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit });
        return XDocument.Load(reader, LoadOptions.SetLineInfo | LoadOptions.PreserveWhitespace).Root!;
    }

    public DataNode ReadJson() => DataNode.Parse(File.ReadAllBytes(path));

    public void Add(AssetKind kind, string name, Action<AssetWriter> write, int line = 0, Picture? picture = null)
    {
        using var bytes = new MemoryStream();
        using (var writer = new AssetWriter(bytes))
            write(writer);
        products.Add(new Product(kind, Folder, name, bytes.ToArray(), this, line, picture));
    }

    /// <summary>Gives an asset of the bundle another name. Without a folder, it is one of the same folder.</summary>
    public void AddCopy(string name, DataNode of) => copies.Add(new Copy(name, of.Text.Contains('/') ? of.Text : $"{Folder}/{of.Text}", this, of.Line));

    public void AddSprite(SpriteShape shape, Rasteriser.Result picture) =>
        Add(AssetKind.Sprite, shape.Name, writer => shape.Write(writer, picture.Drawn), shape.Line, picture.Picture);

    /// <param name="channels">Samples between -1 and 1. All channels have the same length.</param>
    public void AddSound(string name, int line, params float[][] channels) => Add(AssetKind.Sound, name, writer =>
    {
        var samples = new short[channels.Length * channels[0].Length];
        for (var i = 0; i < samples.Length; i++) samples[i] = (short)MathF.Round(channels[i % channels.Length][i / channels.Length] * short.MaxValue);
        SoundClip.Write(writer, Tone.SampleRate, channels.Length, samples);
    }, line);

    /// <summary>Records a mistake. The import goes on, to find the others as well. Safe from any thread.</summary>
    public void Error(string message, int line = 0)
    {
        lock (errors) errors.Add(new ContentError(path, line, message));
    }

    public void Error(string message, IXmlLineInfo at) => Error(message, at.LineNumber);

    /// <summary>Runs one step of the import. A mistake in it is recorded, and the next step can follow.</summary>
    /// <param name="line">For mistakes that name no line themselves.</param>
    public void Try(int line, Action step)
    {
        try
        {
            step();
        }
        catch (ContentException error)
        {
            Error(error.Message, error.Line > 0 ? error.Line : line);
        }
        catch (XmlException error)
        {
            Error(error.Message, error.LineNumber);
        }
        catch (JsonException error)
        {
            Error(error.Message, (int)(error.LineNumber ?? -1) + 1);
        }
    }

    internal void Import(IImporter importer) => Try(0, () =>
    {
        if (Path.Count(c => c == '/') < 2) throw new ContentException("a file must lie in a folder of its bundle");
        importer.Import(this);
    });
}
