namespace Keepfall.Engine.Desktop;

/// <summary>Loads a font of the operating system, to show an error when the game's own fonts can't be read.</summary>
public static class SystemFont
{
    static readonly string[] Folders =
    [
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts), "/usr/share/fonts", "/usr/local/share/fonts", "/System/Library/Fonts", "/Library/Fonts",
    ];

    /// <summary>Beginnings of file names in order of preference: fonts with Chinese characters first, any font last.</summary>
    static readonly string[] Wanted = ["NotoSansSC", "NotoSansCJK", "msyh", "PingFang", "Hiragino", "wqy", "DejaVuSans.", "Arial", "segoeui", ""];

    /// <summary>Makes it the fallback for all texts.</summary>
    public static void Use()
    {
        var look = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        var files = Folders.Where(Directory.Exists).SelectMany(folder => Directory.EnumerateFiles(folder, "*.tt?", look)).ToArray();
        foreach (var name in Wanted)
        {
            foreach (var file in files.Where(file => Path.GetFileName(file).StartsWith(name, StringComparison.OrdinalIgnoreCase)))
            {
                try
                {
                    Fonts.Add(new(Fonts.Fallback, () => File.ReadAllBytes(file)));
                    return;
                }
                catch (Exception e) when (e is AssetException or IOException or UnauthorizedAccessException)
                {
                    // Try the next one.
                }
            }
        }
        Log.Warning("There is no font to write with");
    }
}
