using Microsoft.AspNetCore.Http;

namespace Keepfall.LocalServer;

/// <summary>The content server: published configuration, the newest version of each bundle, and the version file that tells clients of them.</summary>
sealed class ContentHost(LocalPeersOptions options)
{
    public const string Root = "/content";

    const string VersionFile = "assetbundle_version.txt";
    const string BundleFile = "ab_version.txt";
    const string Extension = ".vyr";

    readonly string folder = options.Published;

    public Task Answer(HttpContext context)
    {
        var name = StaticFile.NameIn(context.Request);
        return name == VersionFile
            ? WebHost.WriteJson(context.Response, Versions(WebHost.AddressFor(context.Request)))
            : StaticFile.Answer(context, Find(name));
    }

    /// <summary>The path of a published file or a bundle. Other names give null, so no request reaches outside the two folders.</summary>
    string? Find(string name)
    {
        if (Names().Contains(name)) return Path.Combine(folder, name);
        if (name.Split('/') is not [_, var version, var bundle]) return null;
        var isNewest = VLaunch.BundleVersions(Bundles()).TryGetValue(bundle, out var newest) && version == "Android" + newest;
        return isNewest ? Path.Combine(options.Bundles, bundle) : null;
    }

    /// <summary>Nested tables, keyed by server type, setting and client version. The key "default" stands for all others.</summary>
    Hashtable Versions(string loginAddress) => Default(new Hashtable
    {
        ["main_address"] = Default(loginAddress),
        ["notice_url"] = Default(loginAddress + LoginHost.NoticePage),
        ["config_version"] = Default(Newest("config")),
        ["configpara_version"] = Default(Newest("gamepara")),
        ["ab_version"] = Default(Bundles()),
        ["upload_replay"] = Default(options.CollectReplays),
    });

    static Hashtable Default(object value) => new() { ["default"] = value };

    /// <summary>The newest published version of a file; empty when there is none.</summary>
    string Newest(string file) => Names()
        .Where(name => name.StartsWith(file, StringComparison.Ordinal) && name.EndsWith(Extension, StringComparison.Ordinal))
        .Select(name => name[file.Length..^Extension.Length])
        .Aggregate("", (newest, version) => VLaunch.CheckVersion(version, newest) == 1 ? version : newest);

    /// <summary>The newest version of each bundle, as clients read it.</summary>
    string Bundles()
    {
        var path = Path.Combine(folder, BundleFile);
        return File.Exists(path) ? File.ReadAllText(path) : "";
    }

    IEnumerable<string> Names() => Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*" + Extension).Select(path => Path.GetFileName(path)) : [];
}
