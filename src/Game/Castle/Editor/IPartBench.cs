namespace Keepfall.Game;

/// <summary>A screen whose shelf offers castle parts: the castle editor, or the deck of a castle challenge.</summary>
public interface IPartBench
{
    /// <summary>Tells the player why a part can't be taken now.</summary>
    bool MayTake(NCItem item);

    /// <summary>False when it can't take the part after all.</summary>
    bool Lift(int id, int skin, System.Numerics.Vector2 pointer);

    void Carry(System.Numerics.Vector2 pointer);

    void Drop(System.Numerics.Vector2 pointer);

    /// <summary>Writes on the shelf what each part costs, and whether it is in use.</summary>
    /// <param name="showAnim">Prices that have risen pulse.</param>
    void ShowPrices(List<NCItem> items, bool showAnim);

    void ShowDetails(NCItem item);
}
