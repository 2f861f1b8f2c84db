namespace Keepfall.Game;

/// <summary>The skills that are being charged.</summary>
public sealed class NFStorage : QelSingleton<NFStorage>
{
    /// <summary>A charge begins, is full or ends, whatever the unit.</summary>
    public QelEvent<NFStorageStateEvent>? OnStorage;
}
