namespace Keepfall.Game;

/// <summary>A node that runs subtrees of its own tree.</summary>
public interface INFAChildTree
{
    /// <summary>Moves the subtree that contains the node to it. The caller starts the node.</summary>
    void SetCurrentAction(NFAction action);
}
