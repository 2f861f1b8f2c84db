using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Held while a folder is built. Programs that start together, such as the game and tests, then wait for each other instead of deleting each
/// other's files.
/// </summary>
sealed class FolderLock : IDisposable
{
    readonly FileStream file;

    FolderLock(FileStream file) => this.file = file;

    public static FolderLock Take(string folder)
    {
        while (true)
        {
            if (Files.TryLock(folder + ".lock") is { } file) return new(file);
            Thread.Sleep(50);
        }
    }

    public void Dispose() => file.Dispose();
}
