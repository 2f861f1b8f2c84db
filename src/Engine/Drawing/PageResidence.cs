using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>
/// Decides which textures stay on the GPU, most of them atlas pages. A page is released when its scene has ended, or, least recently used first, when
/// undrawn pages exceed the budget. Preloaded pages stay through their scene and the next, since a loading scene preloads for its successor.
/// </summary>
public sealed class PageResidence(Action<Texture> release)
{
    /// <summary>Budget for loaded pages that aren't being drawn.</summary>
    public const long SpareBytes = 12 << 20;

    /// <summary>In bytes, what even the smallest page takes.</summary>
    const int Smallest = 4096;

    /// <summary>Frames in which a new scene may show that it still uses a page of the one before.</summary>
    public const int GraceFrames = 3;

    readonly Dictionary<Texture, LastUse> pages = [];
    long frame, loadedBytes;
    int scene;

    /// <summary>The pages that are loaded.</summary>
    public IEnumerable<Texture> Loaded => pages.Keys;

    /// <summary>Whether another page may be loaded. Mipmaps take a third more than the page alone.</summary>
    public bool HasRoomFor(Texture page) => (loadedBytes + BytesOf(page)) * 4 / 3 <= Device.PictureMemory;

    public void Drawn(Texture page) => Use(page, keptThrough: -1);

    public void Keep(Texture page) => Use(page, scene + 1);

    public void BeginScene() => scene++;

    public void EndFrame()
    {
        while (ReleaseUnused()) { }
        frame++;
    }

    /// <summary>True when a page had to go for the budget, which may still be exceeded.</summary>
    bool ReleaseUnused()
    {
        var spare = 0L;
        (Texture? Page, long Frame) oldest = (null, long.MaxValue);
        foreach (var (page, use) in pages)
        {
            if (use.KeptThrough >= scene || frame - use.Frame < GraceFrames) continue;
            if (use.Scene != scene)
            {
                Release(page);
                continue;
            }
            spare += BytesOf(page);
            if (use.Frame < oldest.Frame) oldest = (page, use.Frame);
        }
        if (spare <= SpareBytes) return false;
        Release(oldest.Page!);
        return true;
    }

    static long BytesOf(Texture page) => Math.Max(Smallest, 4L * page.Width * page.Height);

    void Use(Texture page, int keptThrough)
    {
        ref var use = ref CollectionsMarshal.GetValueRefOrAddDefault(pages, page, out var isLoaded);
        if (!isLoaded) loadedBytes += BytesOf(page);
        use = new(frame, scene, isLoaded ? Math.Max(use.KeptThrough, keptThrough) : keptThrough);
    }

    void Release(Texture page)
    {
        pages.Remove(page);
        loadedBytes -= BytesOf(page);
        release(page);
    }

    readonly record struct LastUse(long Frame, int Scene, int KeptThrough);
}
