namespace Keepfall.Game;

/// <summary>A value that is read off its owner or the fight each time.</summary>
public abstract class NFCollecterRead<T> : NFCollecter<T>
{
    public override T GetSecVal(bool noSec) => GetVal();
}
