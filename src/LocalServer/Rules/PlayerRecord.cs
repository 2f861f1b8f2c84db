namespace Keepfall.LocalServer;

/// <summary>
/// A player's state of one feature, with the rules that change it. Its public fields and auto-properties are saved as JSON under
/// the name in <see cref="SavedAsAttribute"/>; a member that an older save lacks keeps its initial value.
/// </summary>
public abstract class PlayerRecord : SavedRecord
{
    protected Player Player { get; private set; } = null!;

    internal bool IsErased => Player is { IsDeleted: true };

    /// <summary>Sets up what a new player has. Called once in a player's life, when the record is first asked for.</summary>
    protected virtual void Begin() { }

    internal void Open(Player player, bool isNew)
    {
        Player = player;
        if (isNew) Begin();
        else Check();
        CatchUp();
    }
}
