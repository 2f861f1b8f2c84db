namespace Keepfall.ContentBuilder;

/// <summary>Imports a bundle whose files only make sense together. Mistakes are reported with <see cref="SourceFile.Error(string, int)"/>.</summary>
public interface IFolderImporter
{
    string Bundle { get; }

    /// <summary>What its results depend on besides the files; when it changes, the bundle is built again.</summary>
    string DependsOn { get; }

    IEnumerable<Product> Import(IReadOnlyList<SourceFile> sources);
}
