namespace Keepfall.Game;

/// <summary>The wagon's pictures as it faces one way.</summary>
[Authored]
public sealed class WagonSide
{
    public Sprite[] idle = [], move = [];

    /// <summary>The turn to the next side clockwise.</summary>
    public Sprite[] turn = [];
}
