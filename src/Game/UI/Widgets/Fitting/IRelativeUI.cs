using System.Numerics;

namespace Keepfall.Game;

/// <summary>A rectangle given by its size and its lower left corner, measured from its parent's.</summary>
public interface IRelativeUI
{
    IRelativeUI? Parent { get; }

    Vector2 Size { get; }

    void SetPosition(Vector2 pos);
}
