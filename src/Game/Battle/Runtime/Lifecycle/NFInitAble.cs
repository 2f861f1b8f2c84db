namespace Keepfall.Game;

/// <summary>A lasting object of the fight that is made ready before it is used, and again each time it comes from a pool.</summary>
public abstract class NFInitAble
{
    public bool Inited { get; set; }

    public virtual void Init() => Inited = true;
}
