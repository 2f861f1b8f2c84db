namespace Keepfall.ContentBuilder;

/// <summary>Imports a piece of music that loops without a seam. The file is named after it.</summary>
public sealed class TuneImporter : IImporter
{
    public bool Takes(string path) => path.EndsWith(".tune.json", StringComparison.Ordinal);

    public void Import(SourceFile source)
    {
        var tune = new Tune(source.ReadJson());
        source.AddSound(source.Name[..^".tune".Length], 0, tune.Render());
    }
}
