/*
 * Copies a CardState onto the images and labels of a card's face. Show sets each of these parts
 * again on every call, so a reused tile keeps nothing of its previous card.
 */
namespace Keepfall.Game;

/// <summary>The face of a skill or castle part card.</summary>
public sealed class MargeSkillMainUiShow : Component
{
    /// <summary>By quality.</summary>
    public List<Sprite> frames = [], grounds = [];

    public Image bg = null!, icon = null!, frame = null!;
    public Label cost = null!, skillName = null!, skillLevel = null!;
    public SceneObject costBg = null!, skillLevelBg = null!, padlock = null!;

    public void Show(CardState card, bool greyIfLocked = false)
    {
        var locked = greyIfLocked && !card.Owned;
        // Quality is used as the index without a check, so both lists need an entry for each
        // quality that a card can have.
        bg.Sprite = grounds[card.Quality];
        frame.Sprite = frames[card.Quality];
        icon.Sprite = card.Icon;
        bg.Material = frame.Material = icon.Material = locked ? Material.Grey : null;
        cost.Text = card.CostText;
        costBg.Active = card.Category != CardState.Ultimate;
        skillName.Text = card.Name;
        skillLevel.Text = card.LevelText;
        // A greyed card shows its level too once the player holds a fragment of it.
        skillLevelBg.Active = card.Owned || locked && card.Have > 0;
        padlock.Active = locked;
    }
}
