using System.Numerics;

namespace Keepfall.Game;

/// <summary>An area that acts on a whole stage.</summary>
[Authored]
public sealed class StageArea
{
    public string templateId = "";
    public TeamType side = TeamType.Right;

    /// <summary>The first difficulty that has it, from 1 to 3.</summary>
    public int difficulty = 1;
    public Vector2 at;
}
