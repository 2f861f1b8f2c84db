namespace Keepfall.Game;

/// <summary>The file of the models on the maps.</summary>
public sealed class PveModelSo : Component
{
    public PveModel model = new();
}
