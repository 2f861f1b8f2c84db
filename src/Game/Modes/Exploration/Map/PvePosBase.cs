namespace Keepfall.Game;

/// <summary>Something with a place on a map of the exploration.</summary>
[Authored]
public abstract class PvePosBase
{
    /// <summary>A cell; of an ornament the pixels from the middle of the map.</summary>
    public GridPos pos;

    public virtual void CloneFrom(PvePosBase target) => pos = target.pos;

    public override string ToString() => $"pos:{pos}";
}
