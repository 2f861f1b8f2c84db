namespace Keepfall.Game;

/// <summary>Collects the children of an element.</summary>
public sealed class TurnRound02 : Component
{
    public UiRect parent = null!;

    public List<UiRect> items = [];

    public void LoadItems()
    {
        items.Clear();
        foreach (var child in parent.Object.Children) items.Add(child.Rect);
    }
}
