/*
 * Draws a skin's portrait with the ground and frame of its quality. Show sets each part anew, so a
 * card can be reused for another skin.
 */
namespace Keepfall.Game;

/// <summary>A hero's head in the frame of his skin's quality.</summary>
public sealed class HeroCard : Component
{
    /// <summary>By quality.</summary>
    public List<Sprite> frames = [], grounds = [];
    public Image ground = null!, head = null!, frame = null!;
    public Label caption = null!;
    public SceneObject padlock = null!;

    public void Show(int skinId, string text, bool unlocked = true)
    {
        var quality = GamePara.GetSkinTemplate(skinId).GetVal("quality", 0);
        // Quality is a direct index, 0 if the skin has none, so both lists need an entry for each
        // quality in use.
        ground.Sprite = grounds[quality];
        frame.Sprite = frames[quality];
        head.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.herolist, $"{skinId}_skin");
        ground.Material = frame.Material = head.Material = unlocked ? null : Material.Grey;
        caption.Text = text;
        padlock.Active = !unlocked;
    }
}
