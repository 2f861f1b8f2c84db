/*
 * Fills a row with a star's goal, which Load first shows as unmet whatever the outcome.
 */
namespace Keepfall.Game;

/// <summary>What a star asked for, and whether it was met.</summary>
public sealed class PVEResultTarget : Component
{
    /// <summary>
    /// Kept from Load until Animation reveals it, which PVEResult calls after the row's star has
    /// played.
    /// </summary>
    bool success;

    public Color colorSuccess = Color.White, colorFail = Color.White;
    public Label label = null!;
    public Image star = null!;
    public Sprite met = null!, missed = null!;
    public SceneObject tick = null!;

    public void Load(string text, bool success)
    {
        label.Text = text;
        this.success = success;
        Show(false);
    }

    public void Animation() => Show(success);

    void Show(bool isMet)
    {
        label.Color = isMet ? colorSuccess : colorFail;
        star.Sprite = isMet ? met : missed;
        tick.Active = isMet;
    }
}
