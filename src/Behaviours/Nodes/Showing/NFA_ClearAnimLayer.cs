namespace Keepfall.Game;

/// <summary>Ends whatever plays on one animation layer. An error is logged and doesn't hold up the tree.</summary>
public sealed class NFA_ClearAnimLayer : NFInstantAction
{
    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? roleName;

    [NFParam] public int animLayer;

    protected override void Run(object? arg)
    {
        try
        {
            UnitAtOrOwn(roleName)?.ClearAnimLayer(animLayer);
        }
        catch (Exception e)
        {
            tree.LogError(e);
        }
    }
}
