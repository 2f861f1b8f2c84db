namespace Keepfall.Game;

/// <summary>A node that runs a part of its tree by itself.</summary>
public interface INFAChildTree
{
    void SetCurrentAction(NFAction action);
}
