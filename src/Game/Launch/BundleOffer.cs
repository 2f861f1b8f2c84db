namespace Keepfall.Game;

/// <summary>What the content server has of one bundle.</summary>
/// <param name="Hash">As <see cref="ZAssetBundle.HashOf"/> gives it; null where the server doesn't say.</param>
sealed record BundleOffer(string Version, string? Hash = null)
{
    /// <summary>Reads entries such as ui,1.0.5,HASH|sounds,1.0.4 by their bundle's name.</summary>
    public static Dictionary<string, BundleOffer> Read(string text)
    {
        var offers = new Dictionary<string, BundleOffer>();
        foreach (var entry in text.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split(',', StringSplitOptions.TrimEntries) is [var name, var version, .. var rest]) offers[name] = new(version, rest.FirstOrDefault());
            else Log.Error($"ab_version: {entry} is no bundle with its version");
        }
        return offers;
    }

    /// <summary>The setting that holds the hash which a bundle had when it was downloaded.</summary>
    public static string HashKey(string name) => name + ".hash";

    /// <summary>Only a real difference is an update. It may read whole files: call it off the main thread.</summary>
    public BundleSource Choose(string name)
    {
        var newer = VLaunch.CheckVersion(Version, Device.Version) == 1;
        if (newer && IsProgramsOwn(name)) return BundleSource.Program;
        if (IsOnDevice(name)) return BundleSource.Device;
        return newer ? BundleSource.Server : BundleSource.Program;
    }

    public bool IsProgramsOwn(string name) => Hash is not null && Hash == ZAssetBundle.HashOf(Path.Combine(Files.Program, name));

    /// <summary>Whether the downloaded copy is the offered one (without a hash: of its version or newer) and still as it came.</summary>
    bool IsOnDevice(string name)
    {
        var noted = Settings.Text(HashKey(name));
        var fits = Hash is null ? VLaunch.CheckVersion(Version, Settings.Text(name)) != 1 : Hash == noted;
        return fits && ZAssetBundle.HashOf(ZAssetBundle.GetAssetBundlePath() + name) == noted;
    }
}
