namespace Keepfall.ContentBuilder;

/// <summary>Turns one kind of source file into assets. A new kind needs a class of its own and a line in <see cref="ContentBuild"/>.</summary>
public interface IImporter
{
    /// <summary>Whether it imports the file, whose path is relative to the content folder: "sounds/ui/click.json".</summary>
    bool Takes(string path);

    /// <summary>What its results depend on besides the files of the bundle; when it changes, the bundle is built again.</summary>
    string DependsOn => "";

    /// <summary>Files of other bundles that it reads for this one, relative to the content folder.</summary>
    IEnumerable<string> AlsoReads(SourceFile source) => [];

    void Import(SourceFile source);
}
