namespace Keepfall.Game;

/// <summary>The main task. What a click does is up to the opener of its dialog.</summary>
public sealed class TaskCommonItem2 : TaskCommonItem
{
    const int SkillCardFragments = 1800000;

    protected override string IdKey => "id";

    /// <summary>Shows a certain skill's fragments as some of its quality.</summary>
    public static Prize ShownPrize(Prize prize)
    {
        if (prize.type != PrizeType.skill) return prize;
        var isCard = prize.itemId >= Prize.SkillCards;
        var quality = GamePara.GetSkillConfig(prize.itemId % Prize.SkillCards).GetVal("quality", 0);
        return quality is < 1 or > 4 ? prize : new((isCard ? SkillCardFragments : ItemId.RandomSkillFragment) + quality, prize.count);
    }

    protected override Prize Shown(Prize prize) => ShownPrize(prize);

    protected override void Go() => SkipAction?.Invoke();
}
