using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Held while a folder is built, so that programs started together (the game, tests) wait for each other instead of tidying up each other's files.</summary>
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
