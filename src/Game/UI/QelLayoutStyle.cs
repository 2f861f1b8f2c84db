using System.Numerics;

namespace Keepfall.Game;

/// <summary>How a rectangle hangs on its parent.</summary>
[Authored]
public sealed class QelLayoutStyle
{
    public Vector2 anchorMax = new(.5f);
    public Vector2 anchorMin = new(.5f);
    public Vector2 pivot = new(.5f);
}
