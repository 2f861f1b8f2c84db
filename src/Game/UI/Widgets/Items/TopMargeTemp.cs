/*
 * Shows whatever icon and cooldown its callers pass in.
 */
namespace Keepfall.Game;

/// <summary>A skill to merge, with its cooldown.</summary>
public sealed class TopMargeTemp : Component
{
    public Image margeIcon = null!, maskCD = null!;

    public void Load(string margeName) => margeIcon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.skill, margeName);

    /// <summary>
    /// 2 fills half, 4 three quarters; 1 or less nothing.
    /// </summary>
    public void SetCD(float currentCD) => maskCD.FillAmount = currentCD > 1 ? 1 - 1 / currentCD : 0;
}
