namespace Keepfall.Game;

/// <summary>A prize of the lottery that hangs on a string.</summary>
public sealed class DrawLotteryMainAwardItem : Component
{
    public AwardIcon awardIcon = null!;

    public void Load(Prize prize, float targetX)
    {
        awardIcon.Load(prize.itemId, prize.count);
        Object.Rect.AnchoredPosition = new(targetX, 0);
    }
}
