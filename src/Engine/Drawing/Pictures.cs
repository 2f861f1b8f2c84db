namespace Keepfall.Engine;

/// <summary>Draws the cameras' pictures at the end of each frame, if anyone shows them.</summary>
public static class Pictures
{
    static Pictures() => World.Every(Phase.Draw, Draw);

    /// <summary>Set by the window.</summary>
    public static IPictureOutput? Output { get; set; }

    static void Draw()
    {
        if (Output is null) return;
        // Textures first: what is on the screen may show them.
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
