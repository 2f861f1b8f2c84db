namespace Keepfall.Game;

/// <summary>A castle part outside a fight: in the editor and in pictures of castles.</summary>
public sealed class NCPlugin : Component
{
    public int id { get; internal set; }

    public int skin { get; internal set; }

    public int level { get; internal set; }

    public void AddSortLayer(int amount) => Object.AddSortLayer(amount);
}
