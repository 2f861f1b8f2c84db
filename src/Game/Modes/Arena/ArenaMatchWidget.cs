using System.Collections;

namespace Keepfall.Game;

/// <summary>The screen of the arena ring, where players fight for the place of its master.</summary>
public sealed class ArenaMatchWidget : ZWidget<ArenaMatchWidget>
{
    /// <summary>The arena as it was before the latest change.</summary>
    public object? lastArenaData;

    /// <summary>What happens in an arena: bets, names, fights.</summary>
    public event QelEvent<Hashtable>? OnArenaAction;

    public void ReceiveArenaAction_Data(Hashtable action) => OnArenaAction?.Invoke(action);
}
