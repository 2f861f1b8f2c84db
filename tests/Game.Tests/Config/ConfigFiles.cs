/*
 * Builds in memory the Hashtables that GamePara.LoadConfigsCallBack takes, so tests can fill the
 * store without files. Parameters puts the test's own pairs after the needed ones, so a key given
 * twice comes later in the rows and its value replaces the needed one, as with skill_init_info.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>Configuration files as the loader hands them on.</summary>
static class ConfigFiles
{
    /// <summary>
    /// Each load of parameters includes these, so a test names only those it is about.
    /// </summary>
    static readonly Dictionary<string, string> needed = new()
    {
        ["skill_init_info"] = "0,1",
        ["pve_boss_opentime"] = "12:00-14:00",
        ["UnionWarFightAIImprove"] = "0.1,0.2",
        ["bigmap_city_name"] = "主城|书院",
        ["change_name_cost"] = "1000200|0,100",
        ["rank_members_awards"] = "1000200,50",
        ["jbs_tryout_hero_info"] = "100012|2031-01-01,2031-01-02",
        ["share_jiangli"] = "1000200,10",
        ["kapaixuanze"] = "0.5,0.1,10.9",
        ["level_gold"] = "4,500",
        ["choujiang_xiaohao"] = "1,1,1|2,10,10",
        ["group_wartime"] = "10:00-22:30",
        ["move_deadline"] = "-20,24,14,-7",
        ["hp_down_speed"] = "60,2",
        ["gold_show"] = "1,2",
        ["jubaopen_zhanshi_conf"] = "第一次最多,150,0",
    };

    /// <summary>The given parameters, and those that can't be missing.</summary>
    public static Hashtable Parameters(params (string Key, string Value)[] parameters) =>
        Table("gamepara", [.. needed.Select(pair => (pair.Key, pair.Value)).Concat(parameters)
            .Select(pair => new Hashtable { ["key"] = pair.Key, ["value"] = pair.Value })]);

    /// <summary>
    /// The rows are an object array, the same form in which the tables read from a file arrive.
    /// </summary>
    public static Hashtable Table(string name, params object[] rows) => new() { [name] = rows };

    /// <summary>A file of several tables, each a text of JSON rows.</summary>
    public static Hashtable Tables(params (string Name, string Rows)[] tables)
    {
        var file = new Hashtable();
        // Single quotes spare the tests from escaping, but a row's text can't contain an
        // apostrophe.
        foreach (var (name, rows) in tables) file[name] = HashtableTool.JsonToObject(rows.Replace('\'', '"'));
        return file;
    }
}
