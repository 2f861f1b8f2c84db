namespace Keepfall.Game;

/// <summary>The treasure hunt: drawing cards of castle parts or skills.</summary>
[Placeholder("treasure hunt")]
public sealed class CollectWidget : ZWidget<CollectWidget>, IJumpTarget
{
    public enum CollectType
    {
        Parts = 1,
        Skills = 3,
    }

    public enum CollectCostType
    {
        Coins,
        Gems,
    }

    public CollectType kind { get; private set; }

    public CollectCostType cost { get; private set; }

    public void LoadStatus(CollectType kind, CollectCostType cost) => (this.kind, this.cost) = (kind, cost);

    /// <summary>1 and 2 are for parts, 3 and 4 for skills, each for coins and for gems.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        var way = (parameters.Number() ?? 4) - 1;
        LoadStatus((CollectType)(way / 2 * 2 + 1), (CollectCostType)(way % 2));
    }
}
