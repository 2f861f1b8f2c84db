namespace Keepfall.Engine;

/// <summary>All art, sounds and templates, by bundle, folder and name. Use it from the main thread.</summary>
public static class Assets
{
    /// <summary>The bundle whose assets override those of all others. Its folders are named BUNDLE/FOLDER.</summary>
    public const string Overlay = "add_ab";

    static readonly Dictionary<string, AssetBundle> Bundles = [];

    /// <summary>The overlay's folder names, by the bundle and folder they override.</summary>
    static readonly Dictionary<(string Bundle, string Folder), string> Overlaid = [];

    public static IEnumerable<AssetBundle> Opened => Bundles.Values;

    /// <summary>Opens every bundle in a folder. Broken ones are reported in one exception after the rest are open.</summary>
    public static void OpenAll(string folder)
    {
        if (!Directory.Exists(folder))
            throw new AssetException($"There are no bundles: folder {folder} is missing");
        List<string> broken = [];
        foreach (var path in Directory.EnumerateFiles(folder))
        {
            // Another program is writing it.
            if (path.EndsWith(Files.Part, StringComparison.Ordinal)) continue;
            try
            {
                Open(path);
            }
            catch (AssetException error)
            {
                broken.Add(error.Message);
            }
        }
        if (broken.Count > 0)
            throw new AssetException(string.Join('\n', broken));
    }

    /// <summary>
    /// Opens a bundle, replacing an open one of the same name unless their fingerprints match. Assets of the old one that are in use keep working.
    /// </summary>
    public static AssetBundle Open(string path)
    {
        var bundle = new AssetBundle(path);
        if (Bundles.TryGetValue(bundle.Name, out var opened) && opened.Fingerprint == bundle.Fingerprint)
        {
            bundle.Dispose();
            return opened;
        }
        // Other bundles' templates may refer to assets of the replaced bundle.
        foreach (var other in Bundles.Values) other.ForgetTemplates();
        if (bundle.Name == Overlay)
        {
            Overlaid.Clear();
            foreach (var folder in bundle.Folders)
                if (folder.Split('/') is [var over, var name]) Overlaid[(over, name)] = folder;
        }
        return Bundles[bundle.Name] = bundle;
    }

    public static void CloseAll()
    {
        foreach (var bundle in Bundles.Values)
            bundle.Dispose();
        Bundles.Clear();
        Overlaid.Clear();
    }

    /// <summary>Loads and caches an asset; throws if it is missing. Folder and name ignore case.</summary>
    public static T Load<T>(string bundle, string folder, string name) where T : class => Load<T>(bundle, folder, name, false)!;

    /// <summary>With <paramref name="canNull"/>, a missing asset or an empty name gives null instead of throwing.</summary>
    public static T? Load<T>(string bundle, string folder, string? name, bool canNull) where T : class
    {
        var opened = Bundles.GetValueOrDefault(bundle);
        var found = string.IsNullOrEmpty(name) ? null : Above(bundle, folder)?.Load<T>(Overlaid[(bundle, folder)], name) ?? opened?.Load<T>(folder, name);
        return found ?? (canNull ? null : throw new AssetException($"{bundle}/{folder}/{name}: {WhyMissing(opened, bundle, folder)}"));
    }

    /// <summary>An asset of any kind, or null.</summary>
    public static IAsset? Find(string bundle, string folder, string name) =>
        Above(bundle, folder)?.Load(Overlaid[(bundle, folder)], name) ?? Bundles.GetValueOrDefault(bundle)?.Load(folder, name);

    /// <summary>Every asset of a kind, loaded lazily.</summary>
    public static IEnumerable<T> All<T>(AssetKind kind) where T : class =>
        from bundle in Bundles.Values from at in bundle.AllOf(kind) select bundle.Load<T>(at.Folder, at.Name);

    static AssetBundle? Above(string bundle, string folder) => Overlaid.ContainsKey((bundle, folder)) ? Bundles[Overlay] : null;

    static string WhyMissing(AssetBundle? opened, string bundle, string folder) =>
        opened == null ? $"bundle {bundle} is not open"
        : opened.Names(folder).Any() ? "there is no such asset"
        : $"bundle {bundle} has no folder {folder}";
}
