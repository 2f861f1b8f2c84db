namespace Keepfall.Game;

/// <summary>A unit script that <see cref="NFA_AddComponentToUnit"/> sets up. It stays on the pooled object, so the call can come more than once.</summary>
public interface IAddComponentToUnit
{
    void AddFromTree(NFActionTree tree, string[] para);
}
