namespace Keepfall.Game;

/// <summary>The file of a map of the exploration.</summary>
public sealed class PveMapSo : Component
{
    public PveMap map = new();
}
