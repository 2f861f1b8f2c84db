namespace Keepfall.Game;

/// <summary>Offers ways to get an item that the player lacks.</summary>
public sealed class NeedItemDialog : Component
{
    public int itemId { get; private set; }

    public int needCount { get; private set; }

    public void Load(int itemId, int needCount) => (this.itemId, this.needCount) = (itemId, needCount);
}
