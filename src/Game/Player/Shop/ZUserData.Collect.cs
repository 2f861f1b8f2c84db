using System.Collections;

namespace Keepfall.Game;

/// <summary>The pools of the treasure hunt. Pools 1 and 2 have castle parts, 3 and 4 skills. Odd ones cost coins, even ones gems.</summary>
public sealed partial class ZUserData
{
    const int TenDraws = 10;

    /// <summary>The tickets for pools 1 to 4.</summary>
    static readonly UserDataFieldType[] poolTickets =
        [UserDataFieldType.金币组件寻宝券, UserDataFieldType.钻石组件寻宝券, UserDataFieldType.金币技能寻宝券, UserDataFieldType.钻石技能寻宝券];

    Dictionary<int, Hashtable>? _collectData;

    /// <summary>By pool. The configuration fills it.</summary>
    [KeptAtLogout] public readonly Dictionary<int, CollectPrizeData> collectPrizeDatas = [];

    /// <summary>By pool. "left_num" is the number of draws until the big prize, "cards_num" that of the player's tickets.</summary>
    public Dictionary<int, Hashtable>? GetCollectData(bool canNull = false) => Fetched(_collectData, canNull);

    public QelRequest FlushCollectData(Action? callback = null) => Load("GetChooseInfo", data => SetCollectData(ById(data, "choose_id")), callback);

    /// <summary>Pools without a record, from which the player has never drawn, begin a new round.</summary>
    public void SetCollectData(Dictionary<int, Hashtable> data)
    {
        foreach (var (index, pool) in collectPrizeDatas)
        {
            data.TryAdd(index, new() { ["choose_id"] = index, ["left_num"] = pool.maxRoundCount, ["cards_num"] = 0 });
            pool.SetCurrentData(data[index]);
        }
        _collectData = data;
    }

    public void SubLeaveAwardsCount(int collectIndex, int draws) => collectPrizeDatas[collectIndex].SubLeaveAwardCount(draws);

    /// <summary>Draws from a pool.</summary>
    /// <param name="count">10 for ten draws; any other number draws once.</param>
    /// <param name="callback">Gets a prize table for each draw, or null after a failure.</param>
    public QelRequest CollectSkillOrPart(int collectIndex, int count, bool isDiscount, bool useTicket, Action<List<Hashtable>?>? callback)
    {
        object?[] args = [collectIndex, Flag(count == TenDraws), Flag(isDiscount), Flag(useTicket)];
        return WhenFailed(Ask("ChooseSkillPartPrize", args, OneOrMore, callback), () => callback?.Invoke(null));
    }

    public int GetCurrentColletTicketCount(int collectIndex) => GetUserField(GetCollectTicketToUserDataFieldType(collectIndex));

    public static UserDataFieldType GetCollectTicketToUserDataFieldType(int collectIndex) =>
        collectIndex is >= 1 and <= 4 ? poolTickets[collectIndex - 1] : poolTickets[^1];

    public static int GetUserDataFieldTypeToCollectTicket(UserDataFieldType field) =>
        Array.IndexOf(poolTickets, field) is >= 0 and var index ? index + 1 : poolTickets.Length;
}
