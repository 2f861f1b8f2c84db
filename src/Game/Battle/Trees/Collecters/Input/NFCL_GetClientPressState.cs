namespace Keepfall.Game;

/// <summary>The controller's press state; -1 when the other client owns the unit.</summary>
public sealed class NFCL_GetClientPressState : NFCollecterRead<int>
{
    public override int GetVal() => NFController.current is { } player && owner.GetUnit().IsMyClient() ? player.press : -1;
}
