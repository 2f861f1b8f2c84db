namespace Keepfall.Game;

/// <summary>A node that makes a list of numbers.</summary>
public abstract class NFListDecisionAction<T> : NFDecisionAction<List<T>>
{
    [NFWrites<object>(Needed = true)] public string? collectName;

    protected sealed override string? ResultKey => collectName;
}
