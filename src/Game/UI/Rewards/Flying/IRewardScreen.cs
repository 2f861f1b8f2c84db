namespace Keepfall.Game;

/// <summary>A screen or dialog that shows what the player has, so that what he gets flies there.</summary>
public interface IRewardScreen
{
    /// <summary>Null where it doesn't show that.</summary>
    RewardTarget? TargetOf(PrizeType type);

    /// <summary>Shows all counts as they are now, from <see cref="ZUITool.ShownCount"/>.</summary>
    void FlushMoney();

    /// <summary>A count changes while something arrives; for bars and levels that go with it.</summary>
    void ShowCount(PrizeType type, int count) { }
}
