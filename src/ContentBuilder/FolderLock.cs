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
            try
            {
                return new(new FileStream(folder + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException) when (File.Exists(folder + ".lock"))
            {
                Thread.Sleep(50);
            }
        }
    }

    public void Dispose() => file.Dispose();
}
