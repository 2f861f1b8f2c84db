using System.Collections;

namespace Keepfall.Game;

/// <summary>What a building makes in an hour, or how much it can hold.</summary>
public sealed class TSCastleLvUpShowCurrentPrizeInfo : Component
{
    const int OutputTitle = 242, ReservesTitle = 243;

    public enum ShowPrizeType { Output, Reserves }

    public ShowPrizeType prizeType;
    public Label prizeNumber = null!, title = null!;
    public Image prizeIcon = null!;

    public void Load(int prizeId, Hashtable? row)
    {
        var isOutput = prizeType == ShowPrizeType.Output;
        prizeIcon.Sprite = ZResTool.GetToolIcon(prizeId);
        title.Text = Language.Get(isOutput ? OutputTitle : ReservesTitle);
        prizeNumber.Text = (isOutput ? MWTargetSystemContrller.HourlyOutput(row) : row.GetVal("limit_num", 0)).ToString();
    }
}
