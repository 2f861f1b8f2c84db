namespace Keepfall.ContentBuilder;

/// <summary>Held while a folder is built, so that programs started together (the game, tests) wait for each other instead of tidying up each other's files.</summary>
sealed class FolderLock : IDisposable
{
    /// <summary>The numbers of "another program has it open" on Linux, macOS and Windows. A disk that takes no files is another matter: waiting wouldn't help.</summary>
    static readonly int[] taken = [11, 35, unchecked((int)0x80070020)];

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
            catch (IOException e) when (taken.Contains(e.HResult))
            {
                Thread.Sleep(50);
            }
        }
    }

    public void Dispose() => file.Dispose();
}
