using System.Collections;

namespace Keepfall.Game;

/// <summary>The treasure hunt's pools: 1 and 2 draw castle parts, 3 and 4 skills; the odd ones cost coins, the even ones gems.</summary>
public sealed partial class ZUserData
{
    const int TenDraws = 10;

    /// <summary>The tickets of pool 1 to 4.</summary>
    static readonly UserDataFieldType[] poolTickets =
        [UserDataFieldType.金币组件寻宝券, UserDataFieldType.钻石组件寻宝券, UserDataFieldType.金币技能寻宝券, UserDataFieldType.钻石技能寻宝券];

    Dictionary<int, Hashtable>? _collectData;

    /// <summary>By pool; the configuration fills it.</summary>
    [KeptAtLogout] public readonly Dictionary<int, CollectPrizeData> collectPrizeDatas = [];

    /// <summary>By pool: "left_num", the draws to the big prize, and "cards_num", the tickets held.</summary>
    public Dictionary<int, Hashtable>? GetCollectData(bool canNull = false) => Fetched(_collectData, canNull);

    public QelRequest FlushCollectData(Action? callback = null) => Load("GetChooseInfo", data => SetCollectData(ById(data, "choose_id")), callback);

    /// <summary>A pool that the player has never drawn from is at the start of its round.</summary>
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

    /// <summary>Draws once, or ten times when <paramref name="count"/> is 10.</summary>
    /// <param name="callback">Gets a prize table a draw, or null when the call failed.</param>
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
