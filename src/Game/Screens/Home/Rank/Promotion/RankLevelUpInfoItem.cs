/*
 * Fills emblem and name from the same points, so that both show one tier.
 */
namespace Keepfall.Game;

/// <summary>A tier's emblem and name.</summary>
public sealed class RankLevelUpInfoItem : Component
{
    public Image rankIcon = null!;
    public Label duanweiTip = null!;

    public void Load(int weiwang)
    {
        rankIcon.Sprite = ZResTool.GetRankIcon(weiwang);
        MWCupAward.ShowTierName(duanweiTip, weiwang);
    }
}
