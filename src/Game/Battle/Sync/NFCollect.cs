namespace Keepfall.Game;

/// <summary>Reports the fight's statistics to the fight server.</summary>
// PENDING(relay): only what the hero calls.
public sealed class NFCollect
{
    public static readonly NFCollect Instance = new();

    public bool needUpdate;

    public void SendEndMsg() { }
}
