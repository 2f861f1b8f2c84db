using System.Numerics;

namespace Keepfall.Game;

/// <summary>Anchors and pivot of a rectangle.</summary>
[Authored]
public sealed class QelLayoutStyle
{
    public Vector2 anchorMax = new(.5f);
    public Vector2 anchorMin = new(.5f);
    public Vector2 pivot = new(.5f);
}
