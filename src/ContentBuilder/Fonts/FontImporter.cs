/*
 * Turns each member of a fonts.json into a font asset of that name, holding the bytes that
 * Package.Read takes from the npm package given there.
 */
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Imports a list of fonts: name -> package and file in it.</summary>
public sealed class FontImporter : IImporter
{
    public bool Takes(string path) => path.EndsWith("/fonts.json", StringComparison.Ordinal);

    public void Import(SourceFile source)
    {
        foreach (var (name, font) in source.ReadJson().Members)
        {
            source.Try(font.Line, () =>
            {
                // Comes first, so that a misspelt key is reported as unknown, not as missing.
                font.Allow("package", "file");
                var bytes = Package.Read(font["package"].Text, font["file"].Text);
                source.Add(AssetKind.Font, name, writer => writer.Write(bytes), font.Line);
            });
        }
    }
}
