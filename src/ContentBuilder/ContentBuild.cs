using System.Diagnostics;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Builds the bundles that the client loads: each folder of the content folder becomes one, again only when a file in it changed.
/// </summary>
public static class ContentBuild
{
    static readonly IImporter[] Importers =
    [
        new SvgImporter(),
        new TemplateImporter(),
        new RigImporter(),
        new IconImporter(),
        new NoticeImporter(),
        new FontImporter(),
        new SoundImporter(),
        new TuneImporter(),
        new EffectTableImporter(),
    ];

    static readonly IFolderImporter[] FolderImporters =
    [
        new TableImporter(),
    ];

    static ContentBuild()
    {
        foreach (var assembly in Game.GameCode.Assemblies) ClassNames.Search(assembly, Game.GameCode.Namespace);
        Game.QelStreamReader.heightInt = false;
    }

    /// <summary>A bundle was built since the program's start, which can take a while.</summary>
    public static bool HadWork { get; private set; }

    /// <summary>Builds the bundles that have changed and returns the mistakes found. A bundle with mistakes stays as it was.</summary>
    public static IReadOnlyList<ContentError> Run(string contentDir, string outputDir, Action<string> log)
    {
        Directory.CreateDirectory(outputDir);
        using var alone = FolderLock.Take(outputDir);
        var checkedState = outputDir + ".state";
        // From before anything is read, so that a file which changes during the build is looked at again in the next.
        var sources = Stamps(FilesIn(contentDir));
        if (File.Exists(checkedState) && File.ReadAllText(checkedState) == State(sources, outputDir))
        {
            Assets.OpenAll(outputDir);
            return [];
        }
        var errors = new List<ContentError>();
        var names = new HashSet<string>();
        foreach (var folder in Directory.EnumerateDirectories(contentDir).Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileName(folder);
            names.Add(name);
            errors.AddRange(BuildBundle(contentDir, outputDir, name, log));
        }
        foreach (var old in Directory.GetFiles(outputDir))
        {
            if (!names.Contains(Path.GetFileName(old)))
                File.Delete(old);
        }
        UserCache.RemoveOld();
        Assets.OpenAll(outputDir);
        // These look into the built bundles. One with mistakes is still the old one, so they would only report what follows from those.
        if (errors.Count == 0) errors.AddRange(FightAssetNames.Check(contentDir));
        if (errors.Count == 0) errors.AddRange(CardFaces.Check(contentDir));
        if (errors.Count == 0) errors.AddRange(ItemPictures.Check(contentDir));
        if (errors.Count == 0) errors.AddRange(MonsterAssets.Check(contentDir));
        if (errors.Count == 0) errors.AddRange(ExplorationMaps.Check(contentDir));
        errors.AddRange(TemplateChecks.Run(contentDir, outputDir));
        if (errors.Count == 0) errors.AddRange(ScriptNeeds.Check(contentDir));
        if (errors.Count == 0) File.WriteAllText(checkedState, State(sources, outputDir));
        return errors;
    }

    /// <summary>Opens bundles that came with the program.</summary>
    public static IReadOnlyList<ContentError> OpenFinished(string folder)
    {
        Assets.OpenAll(folder);
        return [];
    }

    /// <summary>A text that changes whenever a source, a bundle or the program's code does.</summary>
    static string State(string sources, string outputDir)
    {
        var code = $"{typeof(ContentBuild).Module.ModuleVersionId} {typeof(Component).Module.ModuleVersionId} {Game.GameCode.Version}\n";
        return code + sources + Stamps(FilesIn(outputDir));
    }

    static IEnumerable<string> FilesIn(string folder) => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    /// <summary>A text that changes whenever one of the files is written, even if it is the same again afterwards.</summary>
    static string Stamps(IEnumerable<string> files)
    {
        var stamps = new StringBuilder();
        foreach (var file in files.Select(path => new FileInfo(path)))
            stamps.Append($"{file.FullName} {(file.Exists ? file.Length : -1)} {file.LastWriteTimeUtc.Ticks}\n");
        return stamps.ToString();
    }

    /// <summary>Builds one bundle, if anything in it changed.</summary>
    public static IReadOnlyList<ContentError> Build(string contentDir, string outputDir, string bundle, Action<string> log)
    {
        using var alone = FolderLock.Take(outputDir);
        return BuildBundle(contentDir, outputDir, bundle, log);
    }

    static IReadOnlyList<ContentError> BuildBundle(string contentDir, string outputDir, string bundle, Action<string> log)
    {
        var watch = Stopwatch.StartNew();
        var target = Path.Combine(outputDir, bundle);
        var sources = Directory.GetFiles(Path.Combine(contentDir, bundle), "*", SearchOption.AllDirectories)
            .Where(path => !path.EndsWith(".md", StringComparison.Ordinal) && !Path.GetFileName(path).StartsWith('.'))
            .Order(StringComparer.Ordinal)
            .Select(path => new SourceFile(contentDir, path))
            .ToArray();
        var whole = FolderImporters.FirstOrDefault(i => i.Bundle == bundle);
        var others = sources.SelectMany(source => FindImporter(source)?.AlsoReads(source) ?? []).Distinct().Select(file => Path.Combine(contentDir, file));
        string[] files = [.. sources.Select(source => source.FullPath), .. others.Where(File.Exists)];
        var stamps = Stamps(files);
        var fingerprint = Fingerprint(contentDir, files, whole is null ? Importers.Select(i => i.DependsOn) : [whole.DependsOn]);
        if (BundleWriter.ReadFingerprint(target).AsSpan().SequenceEqual(fingerprint))
            return [];
        HadWork = true;

        var products = whole?.Import(sources).ToList() ?? ImportEach(sources);
        ContentError[] errors = [.. sources.SelectMany(s => s.Errors), .. FindDoubles(products)];
        // The importers may have read something else than the fingerprint says.
        if (Stamps(files) != stamps) return BuildBundle(contentDir, outputDir, bundle, log);
        if (errors.Length > 0) return errors;

        BundleWriter.Write(target, fingerprint, products);
        log($"{bundle}: {products.Count} assets, {new FileInfo(target).Length / 1024.0 / 1024:0.0} MB, {watch.Elapsed.TotalSeconds:0.00} s");
        return [];
    }

    static List<Product> ImportEach(SourceFile[] sources)
    {
        Parallel.ForEach(sources, source =>
        {
            if (FindImporter(source) is { } importer)
                source.Import(importer);
            else
                source.Error("no importer takes this kind of file");
        });
        if (sources.Any(s => s.Errors.Count > 0)) return [];

        var products = sources.SelectMany(s => s.Products).ToList();
        // Copies of whole folders come last, so that they include the single copies.
        foreach (var copy in sources.SelectMany(s => s.Copies).OrderBy(copy => copy.Name == "*"))
        {
            var found = copy.Find(products);
            if (found.Count == 0) copy.Source.Error($"there is no {copy.Of} in this bundle", copy.Line);
            products.AddRange(found);
        }
        return products;
    }

    static IEnumerable<ContentError> FindDoubles(IEnumerable<Product> products) => products
        .GroupBy(p => $"{p.Folder}/{p.Name}", StringComparer.OrdinalIgnoreCase)
        .SelectMany(
            same => same.Skip(1),
            (same, product) => new ContentError(product.Source.FullPath, product.Line, $"{same.Key} is there already, from {same.First().Source.Path}"));

    static IImporter? FindImporter(SourceFile source) => Importers.FirstOrDefault(i => i.Takes(source.Path));

    static byte[] Fingerprint(string contentDir, string[] files, IEnumerable<string> dependencies)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var importers = typeof(ContentBuild).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(a => a.Key == "ImporterHash");
        hash.AppendData(Encoding.UTF8.GetBytes(importers.Value!));
        foreach (var dependency in dependencies)
            hash.AppendData(Encoding.UTF8.GetBytes(dependency));
        foreach (var path in files)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(contentDir, path)));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(path)));
        }
        return hash.GetHashAndReset();
    }
}
