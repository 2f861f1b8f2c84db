/*
 * Suggests names and changes a player's name for a price that depends on how often it was changed
 * before.
 */
using System.Globalization;

namespace Keepfall.LocalServer;

/// <summary>What players say about themselves.</summary>
static class ProfileCalls
{
    const int LongestName = 12, GemItem = 1000200;

    static readonly string[] first = ["云朵", "石榴", "银叶", "晨风", "星火", "雪山", "蓝莓", "铁匠", "月光", "橡果"];
    static readonly string[] last = ["将军", "城主", "骑士", "工匠", "法师", "船长", "队长", "园丁", "学徒"];

    public static object? RandomName(Session session, object?[] arguments) => first[Random.Shared.Next(first.Length)] + last[Random.Shared.Next(last.Length)];

    /// <summary>The record says how often the name was changed and when: 2|1780000000. The first change is free.</summary>
    public static object? ChangeNickName(Session session, object?[] arguments)
    {
        // The name is trimmed before it is measured, and the trimmed form is the one that is kept
        // and returned.
        if (arguments is not [string name] || name.Trim() is not { Length: > 0 and <= LongestName } taken || taken.HasPB()) throw new RefusedException(1, "这个名字不能用");
        var record = session.Player!.Record;
        // Without the key the count is 0.
        var count = int.Parse(HashtableTool.GetVal(record, "change_name_info", "0").Split('|')[0], CultureInfo.InvariantCulture);
        var costs = GamePara.RENAME_COST_ITEM_COUNT;
        // Once the prices run out, the last one stays: with three entries, a count of 4 still
        // costs costs[2]. Paying comes before the record changes, so an exception there leaves
        // name and count as they were.
        session.Pay(GamePara.RENAME_COST_ITEM_ID == GemItem ? "gem" : "change_name_card", costs[Math.Min(count, costs.Length - 1)]);
        record["name"] = taken;
        record["change_name_info"] = $"{count + 1}|{DateTimeOffset.UtcNow.ToUnixTimeSeconds()}";
        session.Save();
        return taken;
    }
}
