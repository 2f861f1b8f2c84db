using System.Collections;

namespace Keepfall.Engine;

/// <summary>Draws all cameras at the end of each frame, if there is an output.</summary>
public static class Pictures
{
    static Pictures() => World.Every(Phase.Draw, Draw);

    /// <summary>Set by the window.</summary>
    public static IPictureOutput? Output { get; set; }

    /// <summary>Loads the pages of all that an object and those below it may show, so that showing it later in this scene or the next stalls no frame.</summary>
    public static void Preload(SceneObject root)
    {
        if (Output is null) return;
        foreach (var visual in root.FindAllBelow<Visual>(inactiveToo: true))
            foreach (var sprite in visual.AllSprites) Preload(sprite);
    }

    /// <summary>The same as a routine that loads one page a frame, for a screen that must stay responsive meanwhile.</summary>
    public static IEnumerator PreloadByFrames(SceneObject root)
    {
        if (Output is null) yield break;
        var sprites = root.FindAllBelow<Visual>(inactiveToo: true).SelectMany(static visual => visual.AllSprites).OfType<Sprite>();
        foreach (var sprite in sprites.DistinctBy(static sprite => sprite.Texture).ToList())
        {
            Preload(sprite);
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

    static void Draw(bool toTextures)
    {
        foreach (var camera in Camera.Active)
        {
            if (camera.Target is not null != toTextures) continue;
            camera.Picture.Sort();
            Output!.Draw(camera, camera.Picture.Draw());
        }
    }
}
