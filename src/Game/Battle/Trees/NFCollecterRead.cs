namespace Keepfall.Game;

/// <summary>A read-only value, computed on every read.</summary>
public abstract class NFCollecterRead<T> : NFCollecter<T>
{
    public override T GetSecVal(bool noSec) => GetVal();
}
