namespace Keepfall.Game;

/// <summary>The copy of a bundle that the content server offers.</summary>
/// <param name="Hash">See <see cref="ZAssetBundle.HashOf"/>; null if the server doesn't name one.</param>
sealed record BundleOffer(string Version, string? Hash = null)
{
    /// <summary>Reads entries such as ui,1.0.5,HASH|sounds,1.0.4 into a dictionary by bundle.</summary>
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

    /// <summary>The setting with the hash of a downloaded bundle.</summary>
    public static string HashKey(string name) => name + ".hash";

    /// <summary>Chooses the copy to use. Downloads only files that really differ. Call it on a background thread, because it may read whole files.</summary>
    public BundleSource Choose(string name)
    {
        var newer = VLaunch.CheckVersion(Version, Device.Version) == 1;
        if (newer && IsProgramsOwn(name)) return BundleSource.Program;
        if (IsOnDevice(name)) return BundleSource.Device;
        return newer ? BundleSource.Server : BundleSource.Program;
    }

    public bool IsProgramsOwn(string name) => Hash is not null && Hash == ZAssetBundle.HashOf(Path.Combine(Files.Program, name));

    /// <summary>Whether the downloaded copy is undamaged and the offered one. Without a hash its version decides.</summary>
    bool IsOnDevice(string name)
    {
        var noted = Settings.Text(HashKey(name));
        var fits = Hash is null ? VLaunch.CheckVersion(Version, Settings.Text(name)) != 1 : Hash == noted;
        return fits && ZAssetBundle.HashOf(ZAssetBundle.GetAssetBundlePath() + name) == noted;
    }
}
