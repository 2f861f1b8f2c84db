using System.Collections;

namespace Keepfall.Engine;

/// <summary>Draws all cameras at the end of each frame, if there is an output.</summary>
public static class Pictures
{
    /// <summary>Number of pixels that load in about one frame.</summary>
    const int PixelsOfFrame = 2_000_000;

    static Pictures() => World.Every(Phase.Draw, Draw);

    /// <summary>Set by the window.</summary>
    public static IPictureOutput? Output { get; set; }

    /// <summary>
    /// Loads the atlas pages of everything that an object and its descendants may show. Showing it later, in this scene or the next, then stalls no frame.
    /// </summary>
    public static void Preload(SceneObject root)
    {
        if (Output is null) return;
        foreach (var sprite in SpritesBelow(root)) Preload(sprite);
    }

    /// <summary>Does the same over several frames, for a screen that must stay responsive meanwhile.</summary>
    public static IEnumerator PreloadByFrames(SceneObject root)
    {
        if (Output is null) yield break;
        var pixels = 0;
        foreach (var sprite in SpritesBelow(root).DistinctBy(static sprite => sprite.Texture).ToList())
        {
            Preload(sprite);
            pixels += sprite.Texture.Width * sprite.Texture.Height;
            if (pixels < PixelsOfFrame) continue;
            pixels = 0;
            yield return null;
        }
    }

    public static void Preload(Sprite? sprite)
    {
        if (sprite is not null) Output?.Preload(sprite.Texture);
    }

    public static void Draw()
    {
        if (Output is null or { Hidden: true }) return;
        // Render targets first: the screen may show them.
        Draw(toTextures: true);
        Draw(toTextures: false);
    }

    /// <summary>All that an object and its descendants may show.</summary>
    public static IEnumerable<Sprite> SpritesBelow(SceneObject root)
    {
        var shown = root.FindAllBelow<Visual>(inactiveToo: true).SelectMany(static visual => visual.AllSprites);
        var animated = root.FindAllBelow<IShowsSprites>(inactiveToo: true).SelectMany(static animation => animation.AllSprites);
        return shown.Concat(animated).OfType<Sprite>();
    }

    static void Draw(bool toTextures)
    {
        for (var i = 0; i < Camera.All.Count; i++)
        {
            var camera = Camera.All[i];
            if (camera.Target is not null != toTextures) continue;
            camera.Picture.Sort();
            Output!.Draw(camera, camera.Picture.Draw());
        }
    }
}
