namespace Keepfall.Game;

/// <summary>A node that runs parts of its tree by itself.</summary>
public interface INFAChildTree
{
    /// <summary>Puts the part that a node belongs to there. The node is for the caller to start.</summary>
    void SetCurrentAction(NFAction action);
}
