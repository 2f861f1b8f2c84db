using System.Runtime.InteropServices;

namespace Keepfall.Engine.Desktop;

/// <summary>
/// Makes glibc return freed memory to the system. By default it soon serves even textures from its heap, where the holes of released ones stay
/// resident: hundreds of megabytes after a few scenes.
/// </summary>
static partial class NativeHeap
{
    /// <summary>mallopt's M_MMAP_THRESHOLD and its value: blocks of at least so many bytes get a mapping of their own.</summary>
    const int MapThreshold = -3, LargeBlock = 128 << 10;

    /// <summary>
    /// mallopt's M_TRIM_THRESHOLD and its value: the free bytes that the heap keeps at its end. With the small default, the graphics driver's buffers
    /// would shrink and grow the heap in every frame, and those system calls interrupt all threads.
    /// </summary>
    const int TrimThreshold = -1, SpareHeap = 8 << 20;

    /// <summary>Milliseconds without a new request before <see cref="TrimSoon"/> trims.</summary>
    const int Rest = 2000;

    static readonly Timer timer = new(static _ => Trim());

    /// <summary>Other C libraries have neither function, and no need of them.</summary>
    static readonly bool IsTunable = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out _);

    public static void Configure()
    {
        if (!IsTunable) return;
        _ = mallopt(MapThreshold, LargeBlock);
        _ = mallopt(TrimThreshold, SpareHeap);
    }

    /// <summary>Returns free pages between small blocks to the system. Takes about a millisecond for each megabyte.</summary>
    public static void Trim()
    {
        if (IsTunable) _ = malloc_trim(0);
    }

    /// <summary>
    /// Trims on another thread once things have calmed down: opening a few screens leaves 30 MB of holes, which take longer than a frame to return.
    /// </summary>
    public static void TrimSoon() => timer.Change(Rest, Timeout.Infinite);

    [LibraryImport("libc.so.6")]
    private static partial int mallopt(int option, int value);

    [LibraryImport("libc.so.6")]
    private static partial int malloc_trim(nuint spare);
}
