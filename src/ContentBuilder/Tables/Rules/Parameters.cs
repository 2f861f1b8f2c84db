/*
 * Checks rows of gamepara by their key: first the ids inside entries, then the parameters that
 * must be positive, then the tables of factors. At the end it compares two parameters with the
 * hero grades in zhanghao_level. Errors about a parameter go to its own row, those about a grade
 * without a card to the grade.
 */
using System.Globalization;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Parameters name existing items, and factors never fall from one level to the next.</summary>
public sealed class Parameters : ITableRule
{
    /// <summary>
    /// An entry of factors has one number more than this, as the quality stands in front.
    /// </summary>
    const int Levels = 99;

    static readonly string[] factors = ["shengji", "pve_xishu_skill", "pve_monster_xishu"];

    static readonly string[] above0 =
    [
        "rolecontrolforce", "roleflycontrolforce", "needAnger", "harmToAngerRate", "normalFightTime", "addFightTime", "pve_guaji_time", "baoshi_time",
        "maxSkillLv",
    ];

    /// <summary>A parameter with entries joined by |, and the positions in an entry that have the id of a row of the table.</summary>
    static readonly (string Key, string Table, int[] Places)[] references =
    [
        ("hecheng_id", "item_conf", [1, 2]),
        ("wannengka_item_id", "item_conf", [1]),
        ("exclusive_skill_item_id", "item_conf", [1]),
        ("choujiang_get_item", "item_conf", [1]),
        ("huodong_shareprize", "item_conf", [1]),
        ("share_jiangli", "item_conf", [0]),
        ("bangding_jiangli", "item_conf", [0]),
        ("firstpay_skincoin", "item_conf", [0]),
        ("rmb_pay_num_gift", "shop_libao", [1]),
        ("guide_places", "pve_guanka_conf", [1]),
    ];

    public void Check(TableSet tables)
    {
        var rows = tables.By("gamepara", "key");
        // Places count from 0. An entry that is too short gives an empty id, which is looked up
        // like the others: for hecheng_id, 3,10 checks 10 and then an empty id.
        foreach (var (key, table, places) in references)
            foreach (var entry in tables.Parameter(key).Split('|'))
                foreach (var id in places.Select(place => entry.Split(',').ElementAtOrDefault(place) ?? ""))
                    if (!tables.By(table).ContainsKey(id)) rows[key].Error($"{key}: there is no {id} in {table}");

        foreach (var key in above0)
            if (!(rows[key].Values.GetVal("value", 0f) > 0)) rows[key].Error($"{key} must be above 0");

        foreach (var key in factors) rows[key].Try(() =>
        {
            // The qualities are numbered from 0 in the order of the entries, so the third entry
            // must begin with 2.
            foreach (var (quality, entry) in tables.Parameter(key).Split('|').Index())
            {
                var numbers = entry.Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
                // The factors are compared with their sorted copy, so equal neighbours pass:
                // 1,1,1.2 is fine, but 1,1.2,1.1 is not.
                if (numbers.Length != Levels + 1 || numbers[0] != quality || !numbers.Skip(1).Order().SequenceEqual(numbers.Skip(1)))
                    rows[key].Error($"{key}: the entry of quality {quality} must begin with it and have {Levels} factors that never fall");
            }
        });

        // The first value of an entry is the level of a grade, and the second is the item that the
        // references above check.
        var cards = tables.Parameter("exclusive_skill_item_id").Split('|').Select(entry => entry.Split(',')[0]).ToHashSet();
        foreach (var grade in tables["zhanghao_level"])
            if (grade.Ids("unlockskill").Any() && !cards.Contains(grade.Text("level"))) grade.Error("exclusive_skill_item_id has no card for its skills");
        if (tables["zhanghao_level"].Count < int.Parse(tables.Parameter("maxSkillLv"), CultureInfo.InvariantCulture))
            rows["maxSkillLv"].Error("there are fewer hero grades than skill levels");
    }
}
