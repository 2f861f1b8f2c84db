namespace Keepfall.Game;

/// <summary>Whether the player aims; -1 where another client decides for the unit.</summary>
public sealed class NFCL_GetClientPressState : NFCollecterRead<int>
{
    public override int GetVal() => NFController.current is { } player && owner.GetUnit().IsMyClient() ? player.press : -1;
}
