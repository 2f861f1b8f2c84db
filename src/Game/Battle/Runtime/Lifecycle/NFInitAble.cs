namespace Keepfall.Game;

/// <summary>A plain fight object that needs <c>Init</c> before use, and again each time it comes from a pool.</summary>
public abstract class NFInitAble
{
    public bool Inited { get; set; }

    public virtual void Init() => Inited = true;
}
