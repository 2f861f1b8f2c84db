namespace Keepfall.Game;

/// <summary>Collects the children of an element.</summary>
public sealed class TurnRound02 : Component
{
    public UiRect parent = null!;

    public List<UiRect> items = [];

    /// <summary>Templates may set these, but nothing reads them.</summary>
    public float startAngle, radisX = 100, radisY = 100, useTime = .3f;

    public void LoadItems()
    {
        items.Clear();
        foreach (var child in parent.Object.Children) items.Add(child.Rect);
    }
}
