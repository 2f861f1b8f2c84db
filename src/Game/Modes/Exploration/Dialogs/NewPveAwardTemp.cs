namespace Keepfall.Game;

/// <summary>A prize that only the first victory may bring.</summary>
public sealed class NewPveAwardTemp : Component
{
    public VStatusController statusController = null!;
    public AwardTemp awardTemp = null!;

    public void Load(Prize prize, bool isFrist)
    {
        statusController.Apply(isFrist ? "未通过" : "已通过");
        awardTemp.Load(prize);
    }
}
