namespace Keepfall.Game;

/// <summary>One player's name and marks in a dead-ball fight, a mark for each goal.</summary>
public sealed class GWModelBallLifeShow : Component
{
    public Label playerName = null!;
    public Image[] images = [];

    /// <summary>Won, lost.</summary>
    public Sprite[] lifeSprite = [];

    public void Show(int index, bool win)
    {
        images[index].Sprite = lifeSprite[win ? 0 : 1];
        images[index].Object.Active = true;
    }

    public void Hide()
    {
        foreach (var mark in images) mark.Object.Active = false;
    }
}
