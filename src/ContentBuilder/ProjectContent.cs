using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>The content of the work tree that the program was built in, or the finished content beside a published program.</summary>
public static class ProjectContent
{
    static readonly HashSet<string> current = [];
    static readonly string beside = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>False for a published program: it has no sources, and writes nothing beside itself.</summary>
    public static bool HasSources { get; } = !Directory.Exists(beside);

    public static string Root => field ??= FindRoot();
    public static string Sources => Path.Combine(Root, "content");
    public static string Bundles => HasSources ? Path.Combine(Root, "artifacts", "content") : beside;
    public static string ProgramCode => Path.Combine(Root, "src");
    public static string[] Code => [ProgramCode, Path.Combine(Root, "tests")];

    /// <summary>The files that the local content server offers.</summary>
    public static string Published => HasSources ? Path.Combine(Root, "artifacts", "published") : Path.Combine(Files.Data, "published");

    /// <summary>Builds what has changed and opens all bundles. Returns the mistakes found.</summary>
    public static IReadOnlyList<ContentError> Open(Action<string> log) =>
        HasSources ? ContentBuild.Run(Sources, Bundles, log) : ContentBuild.OpenFinished(Bundles);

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
        if (!HasSources) throw new DirectoryNotFoundException("This needs the game's sources, and a published game has none");
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Keepfall.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException($"{beside} is missing, and no work tree lies around it");
        return folder;
    }
}
