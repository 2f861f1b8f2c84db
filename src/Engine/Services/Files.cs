namespace Keepfall.Engine;

/// <summary>The program's own files.</summary>
public static class Files
{
    /// <summary>The folder of what outlives the program: caches, recordings, settings. Tests choose their own.</summary>
    public static string Data { get; set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Keepfall");

    /// <summary>Writes a file so that others see the old one or the new one, never a part.</summary>
    public static void WriteWhole(string path, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var part = $"{path}.{Guid.NewGuid():N}.part";
        try
        {
            using (var file = File.Create(part))
                write(file);
            File.Move(part, path, overwrite: true);
        }
        finally
        {
            File.Delete(part);
        }
    }
}
