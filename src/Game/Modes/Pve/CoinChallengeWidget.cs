/*
 * Numbers the difficulties by their order, from 空 (empty) at 0 and 简单 (easy) at 1 to 备用2 at 8.
 */
namespace Keepfall.Game;

/// <summary>The screen of the coin challenge.</summary>
[Placeholder("coin challenge")]
public partial class CoinChallengeWidget : ZWidget<CoinChallengeWidget>
{
    public enum CoinChallengeDiffculty
    {
        空,
        简单,
        普通,
        精英,
        困难,
        极难,
        炼狱,
        备用1,
        备用2,
    }
}
