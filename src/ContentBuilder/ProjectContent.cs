using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>The content of the work tree that the program was built in.</summary>
public static class ProjectContent
{
    static readonly HashSet<string> current = [];

    public static string Root { get; } = FindRoot();
    public static string Sources => Path.Combine(Root, "content");
    public static string Bundles => Path.Combine(Root, "artifacts", "content");
    public static string ProgramCode => Path.Combine(Root, "src");
    public static string[] Code => [ProgramCode, Path.Combine(Root, "tests")];

    /// <summary>The files that the local content server offers.</summary>
    public static string Published => Path.Combine(Root, "artifacts", "published");

    /// <summary>Builds what has changed and opens all bundles. Returns the mistakes found.</summary>
    public static IReadOnlyList<ContentError> Open(Action<string> log) => ContentBuild.Run(Sources, Bundles, log);

    /// <summary>Does the same for a single bundle, which is compared with its sources only once a run.</summary>
    public static IReadOnlyList<ContentError> Open(string bundle)
    {
        Directory.CreateDirectory(Bundles);
        IReadOnlyList<ContentError> errors = current.Contains(bundle) ? [] : ContentBuild.Build(Sources, Bundles, bundle, _ => { });
        if (errors.Count == 0) current.Add(bundle);
        Assets.Open(Path.Combine(Bundles, bundle));
        return errors;
    }

    static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Keepfall.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException($"{AppContext.BaseDirectory} lies in no work tree of the project");
        return folder;
    }
}
