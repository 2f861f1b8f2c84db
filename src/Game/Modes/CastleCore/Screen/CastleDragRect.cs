namespace Keepfall.Game;

/// <summary>A cell over the castle's grid in which a part can be put. It shows two rows.</summary>
[Placeholder("castle core")]
public sealed class CastleDragRect : Component
{
    [RunTime] public int x, y;
}
