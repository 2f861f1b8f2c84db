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

    /// <summary>Other C libraries have neither function, and no need of them.</summary>
    static readonly bool IsTunable = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out _);

    public static void Configure()
    {
        if (IsTunable) _ = mallopt(MapThreshold, LargeBlock);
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
