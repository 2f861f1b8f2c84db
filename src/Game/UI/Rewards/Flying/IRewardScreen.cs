namespace Keepfall.Game;

/// <summary>A screen or dialog with resource counters that rewards fly to.</summary>
public interface IRewardScreen
{
    /// <summary>Null if it has no counter for that type.</summary>
    RewardTarget? TargetOf(PrizeType type);

    /// <summary>Shows all counts as they are now, from <see cref="ZUITool.ShownCount"/>.</summary>
    void FlushMoney();

    /// <summary>Called as a count changes during a flight, for bars and levels that depend on it.</summary>
    void ShowCount(PrizeType type, int count) { }
}
