namespace Keepfall.Game;

/// <summary>What the shop recommends, as long as its activity is on.</summary>
public sealed class PromotionsPanel : ActivityPanelBase
{
    public PromotionPanel[] promotions = [];

    /// <summary>The "huodongid" of each.</summary>
    public int[] activities = [];

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh()
    {
        foreach (var (promotion, id) in promotions.Zip(activities))
            if (GamePara.JudgeActivityOpenByActivitySystemType(GamePara.GetActivityDataByHuoDongId(id).systemType)) promotion.Load(id);
            else promotion.Object.Active = false;
    }
}
