namespace Keepfall.Game;

/// <summary>How a node of a tree looks on the screen.</summary>
public sealed class TreeNodeCard : Component
{
    public Image Face { get; set; } = null!;

    public Text Title { get; set; } = null!;

    /// <summary>The parameters.</summary>
    public Text Details { get; set; } = null!;

    public Button Button { get; set; } = null!;

    public Sprite Plain { get; set; } = null!;

    /// <summary>For the tree's current node.</summary>
    public Sprite Current { get; set; } = null!;

    /// <summary>For the entry and the exit.</summary>
    public Sprite End { get; set; } = null!;
}
