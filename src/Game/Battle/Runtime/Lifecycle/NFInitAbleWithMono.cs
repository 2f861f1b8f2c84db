namespace Keepfall.Game;

/// <summary>A component of the fight that is made ready before it is used, and again each time it comes from a pool.</summary>
public abstract class NFInitAbleWithMono : Component
{
    [RunTime] public bool Inited;

    public virtual void Init() => Inited = true;
}
