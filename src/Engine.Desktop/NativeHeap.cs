using System.Runtime.InteropServices;

namespace Keepfall.Engine.Desktop;

/// <summary>
/// Makes the C library of Linux return freed memory to the system. Left alone, it soon serves even textures from its heap, where the holes
/// of released ones stay resident: hundreds of megabytes after a few scenes.
/// </summary>
static partial class NativeHeap
{
    /// <summary>The option of mallopt for the size from which a block is mapped by itself, and that size in bytes.</summary>
    const int MapThreshold = -3, LargeBlock = 128 << 10;

    /// <summary>
    /// The option for how many free bytes the heap keeps at its end, and that number. By default they are few, and the graphics driver's
    /// buffers of each frame would shrink and grow the heap: system calls that interrupt every processor the game runs on.
    /// </summary>
    const int TrimThreshold = -1, SpareHeap = 8 << 20;

    /// <summary>Other C libraries have neither function, and no need of them.</summary>
    static readonly bool IsTunable = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out _);

    public static void Configure()
    {
        if (!IsTunable) return;
        _ = mallopt(MapThreshold, LargeBlock);
        _ = mallopt(TrimThreshold, SpareHeap);
    }

    /// <summary>Returns the holes between small blocks. It takes a few milliseconds.</summary>
    public static void Trim()
    {
        if (IsTunable) _ = malloc_trim(0);
    }

    [LibraryImport("libc.so.6")]
    private static partial int mallopt(int option, int value);

    [LibraryImport("libc.so.6")]
    private static partial int malloc_trim(nuint spare);
}
