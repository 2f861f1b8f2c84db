/*
 * Generates the table that the reading and writing comparisons share. Make cycles through three
 * JSON templates, puts a number into each and parses the result into a row. Nothing in it is
 * random, so each call gives equal contents in new objects.
 */
using System.Collections;
using System.Globalization;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>A configuration table of 5,000 rows: castle parts with plain columns, and skills and servants that hold action trees.</summary>
static class ConfigurationTable
{
    const int Rows = 5000;

    /// <summary>
    /// Each # becomes the row's number before the JSON is parsed, so it must leave valid JSON
    /// wherever it stands: bare as a number, within quotes as text, or as the tail of a longer
    /// number. With 10002, "hp":28# reads as 2810002.
    /// </summary>
    static readonly string[] kinds =
    [
        """
        {"id":#,"name":"石砖#","fightid":"YP_#","fighttype":0,"cells":"0,0,0","type":0,"follow":0,"cost":"1","quality":2,"hidden":0,"classtype":2,
        "castlecoreuse":0,"castlecorecost":0,"donate":1,"init_skin":17#,"unlock_num":10,"unlock_type":1,"value":"1","share":"铜墙铁壁"}
        """,
        """
        {"id":"#","name":"爆裂箭#","icon":"#","describe":"箭头绑着火药，落地就炸。#","category":2,"fightcategory":"2","strategytype":1,"classify":"1|11",
        "hurt_number":1,"roleid":0,"type":1,"quality":2,"cost":3,"posttime":6.5,"startinterval":0,"storage":0,"startsound":"skill_2","starteffect":"",
        "action":"Skill1","publiccooling":0.3,"aimtype":3,"assistdata":"8.5,1.6,PT[1],BMR[1.8]","weight":10,"is_hide":0,"unlock_num":10,"value":"1",
        "at_info":{"name":"爆裂箭","actions":{"-1":{"id":-1,"class":"NFA_Entry"},"1":{"id":1,"class":"NFA_SimpleShoot",
        "params":{"arrowTemplateId":"JS_#","needSync":true,"noPlayAnim":false,"waitTime":0.1},"depend":{"arrows":["JS_#"]}},"-2":{"id":-2,"class":"NFA_Exit"}},
        "transitions":[{"startid":-1,"endid":1,"class":"NFT_OnUseSkillById","params":{"skillTargetPos":"targetPos"}},{"startid":1,"endid":-2,"class":"NFTransition"}],
        "collecters":{"targetPos":{"name":"targetPos","class":"NFCL_CustomVector3"}}}}
        """,
        """
        {"id":"YP_#","name":"灯灵#","model":"YP_#","tags":"生物,可以狂暴","depend":#,"unittype":2,"asrole":0,"hp":28#,"attack":30,"hardness":1,"mass":100,
        "gravity":1.6,"accept":0,"ignoremy":"1,1,1,1,1","ignoreother":"1,1,0,1,0","attackrange":1.5,"attarrowrate":1.25,"harmtags":"召唤物","持续时间":20,
        "ext_info":{"collecters":{"攻击范围":{"name":"攻击范围","class":"NFCL_CustomVector3","params":{"val":[4.5,1.5,0]}}}}}
        """,
    ];

    /// <summary>The rows by their number, each with texts of its own as after reading a file.</summary>
    public static Hashtable Make()
    {
        var table = new Hashtable(Rows);
        for (var i = 0; i < Rows; i++)
        {
            // Starting at 10000 gives each row five digits, up to 14999, so rows of one kind have
            // texts of equal length.
            var id = (10000 + i).ToString(CultureInfo.InvariantCulture);
            // The key is the int i, not the id: row 4 has id 10004 and uses template 4 % 3 = 1,
            // the skill.
            table[i] = HashtableTool.JsonToHashtable(kinds[i % kinds.Length].Replace("#", id, StringComparison.Ordinal))!;
        }
        return table;
    }
}
