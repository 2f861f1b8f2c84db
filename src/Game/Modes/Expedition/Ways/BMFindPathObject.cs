namespace Keepfall.Game;

/// <summary>Marks a cell of the way that the player has chosen.</summary>
public sealed class BMFindPathObject : Component
{
    const float HideTime = .3f;

    public Image image = null!;
    public Sprite canPassImage = null!, cantPassImage = null!;

    /// <param name="canPass">False behind something that blocks the way.</param>
    public void Load(GridPos cell, bool canPass)
    {
        Object.Active = true;
        Transform.StopTweens();
        Transform.LocalScale = new(1);
        Object.Rect.AnchoredPosition = BigMapWidgetTools.PlaceOf(cell);
        image.Sprite = canPass ? canPassImage : cantPassImage;
        image.TakeSpriteSize();
    }

    public Tween HideAnim() => Transform.Tween(Prop.Zoom, 0, HideTime);
}
