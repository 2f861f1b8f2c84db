namespace Keepfall.Engine;

/// <summary>
/// Decides which atlas pages stay on the GPU. A page is released when its scene has ended, or, least recently used first, when undrawn pages exceed
/// the budget. Preloaded pages stay through their scene and the next, since a loading scene preloads for its successor.
/// </summary>
public sealed class PageResidence(Action<Texture> release)
{
    /// <summary>Budget for loaded pages that aren't being drawn.</summary>
    public const long SpareBytes = 12 << 20;

    /// <summary>What all loaded pages may take, with their smaller copies. The game's own scenes need a fraction; a joined server's art may have no end.</summary>
    public const long MostBytes = 512 << 20;

    /// <summary>Frames in which a new scene may show that it still uses a page of the one before.</summary>
    public const int GraceFrames = 3;

    readonly Dictionary<Texture, Use> pages = [];
    long frame;
    int scene;

    /// <summary>The pages that are loaded.</summary>
    public IEnumerable<Texture> Loaded => pages.Keys;

    /// <summary>Whether another page may be loaded.</summary>
    public bool HasRoomFor(Texture page) => pages.Keys.Append(page).Sum(BytesOf) * 4 / 3 <= MostBytes;

    public void Drawn(Texture page) => pages[page] = new(frame, scene, pages.TryGetValue(page, out var use) ? use.KeptThrough : -1);

    public void Keep(Texture page) => pages[page] = new(frame, scene, scene + 1);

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

    static long BytesOf(Texture page) => page.Width * page.Height * 4L;

    void Release(Texture page)
    {
        pages.Remove(page);
        release(page);
    }

    readonly record struct Use(long Frame, int Scene, int KeptThrough);
}
