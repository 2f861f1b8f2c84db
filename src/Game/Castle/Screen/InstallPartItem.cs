namespace Keepfall.Game;

/// <summary>A small tile with a castle part or a material, or an empty one.</summary>
public sealed class InstallPartItem : Component
{
    public Image frame = null!, icon = null!;
    public Sprite empty = null!;

    /// <summary>By quality, from 0.</summary>
    public Sprite[] frames = [];

    /// <param name="partId">0 for none.</param>
    /// <param name="skin">0 for the default skin.</param>
    public void Load(int partId, int skin = 0)
    {
        icon.Object.Active = partId != 0;
        if (partId == 0) frame.Sprite = empty;
        else Show(CastleTables.SkinOf(partId, skin), CastleTables.Rules.Parts[partId].Quality);
    }

    public void Show(int item, int quality)
    {
        frame.Sprite = frames[Math.Clamp(quality, 0, frames.Length - 1)];
        icon.Sprite = ZResTool.GetToolIcon(item);
    }
}
