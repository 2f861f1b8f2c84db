namespace Keepfall.Game;

/// <summary>A fight component that needs <c>Init</c> before use, and again each time it comes from a pool.</summary>
public abstract class NFInitAbleWithMono : Component
{
    [RunTime] public bool Inited;

    public virtual void Init() => Inited = true;
}
