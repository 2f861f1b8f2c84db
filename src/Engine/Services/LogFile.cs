using System.Text;

namespace Keepfall.Engine;

/// <summary>Writes the log to a file, unbuffered so that a crash loses no line. The log of the run before is kept as ".previous.log".</summary>
sealed class LogFile : IDisposable
{
    /// <summary>Size in bytes at which a new file is started.</summary>
    const int Longest = 16 << 20;

    readonly Lock guard = new();
    readonly string path;
    FileStream file;

    public LogFile(string path)
    {
        this.path = path;
        file = StartFile();
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        lock (guard) file.Dispose();
    }

    FileStream StartFile()
    {
        if (File.Exists(path)) File.Move(path, Path.ChangeExtension(path, ".previous.log"), overwrite: true);
        return new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
    }

    void Write(string text, string stack, LogKind kind)
    {
        var line = Encoding.UTF8.GetBytes($"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {kind,-7} {text}\n{stack}".TrimEnd() + "\n");
        lock (guard)
        {
            try
            {
                if (file.Position > Longest)
                {
                    file.Dispose();
                    file = StartFile();
                }
                file.Write(line);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ObjectDisposedException)
            {
                // There is nowhere left to report it, and the game can go on without its log.
            }
        }
    }
}
