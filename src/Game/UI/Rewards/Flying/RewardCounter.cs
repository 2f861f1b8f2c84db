using static Keepfall.Game.ZUIEffect;

namespace Keepfall.Game;

/// <summary>A resource that has a counter on screens. Gains fly to that counter.</summary>
/// <param name="Icon">The look of the flying icons.</param>
/// <param name="Count">Reads the player's amount.</param>
/// <param name="Most">Optional maximum, shown after the count.</param>
sealed record RewardCounter(AddItemType Icon, Func<ZUserData, int> Count, Func<int>? Most = null)
{
    static readonly Dictionary<PrizeType, RewardCounter> all = new()
    {
        [PrizeType.coin] = InRecord("coin", AddItemType.Coin),
        [PrizeType.gem] = InRecord("gem", AddItemType.Gem),
        [PrizeType.coupon] = InRecord("rmb_ticket", AddItemType.coupon),
        [PrizeType.build_goods] = InRecord("build_goods", AddItemType.BuildGoods),
        [PrizeType.exp_goods] = InRecord("exp_goods", AddItemType.HeroExp),
        [PrizeType.castle_exp] = InRecord("castle_exp", AddItemType.CastleExp),
        [PrizeType.explore_tili] = new(AddItemType.关卡体力, static player => player.GetUserField(UserDataFieldType.大地图体力), static () => GamePara.maxPVEStamina),
        [PrizeType.bigmap_tili] = new(AddItemType.BigMapTili, static player => player.bigMap_PhysicalPower, static () => GamePara.bigMap_PhysicalPower),
        [PrizeType.attack_castle] = new(AddItemType.BigMapToken, static player => player.bigMap_gcl),
        [PrizeType.egg] = new(AddItemType.BigMapToken, static player => player.bigMap_gcl),
        [PrizeType.war_medal] =
            new(AddItemType.WarMedal, static player => player.GetUserField(UserDataFieldType.总战令奖章), static () => GamePara.missionWarMedalMax),
        [PrizeType.日常任务活跃度] = new(AddItemType.Activation, static player => player.GetUserField(UserDataFieldType.日常任务活跃度)),
    };

    /// <summary>Null for items that aren't counted anywhere.</summary>
    public static RewardCounter? Of(PrizeType type) => all.GetValueOrDefault(type);

    public string Text(int count) => Most is null ? count.ToString() : $"{count}/{Most()}";

    static RewardCounter InRecord(string key, AddItemType icon) => new(icon, player => player.userInfo.GetVal(key, 0));
}
