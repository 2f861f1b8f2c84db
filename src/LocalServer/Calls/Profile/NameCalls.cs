/*
 * Suggests names that are free and changes a player's name through Renames.
 */
namespace Keepfall.LocalServer;

static class NameCalls
{
    static readonly string[] first = ["云朵", "石榴", "银叶", "晨风", "星火", "雪山", "蓝莓", "铁匠", "月光", "橡果"];
    static readonly string[] last = ["将军", "城主", "骑士", "工匠", "法师", "船长", "队长", "园丁", "学徒"];

    [Call]
    static string RandomName(Player player)
    {
        var chance = player.Realm.Chance;
        // The first try has no number. Each later one draws both words again and adds a number
        // from 2 to 999; only a free name ends the loop.
        for (var number = ""; ; number = $"{chance.Next(2, 1000)}")
        {
            var name = first[chance.Next(first.Length)] + last[chance.Next(last.Length)] + number;
            if (player.Realm.Accounts.IsFree(name, player.Id)) return name;
        }
    }

    [Call]
    static string ChangeNickName(Player player, string name)
    {
        player.Get<Renames>().Rename(name);
        return player.Name;
    }
}
