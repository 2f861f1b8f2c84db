using System.Collections;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The levels of the castle challenge have three goals, and send only monsters that exist and that their preview shows.</summary>
public sealed class CastleChallenge : ITableRule
{
    const int Paths = 7;

    /// <summary>Kinds of level: a sign that more will come, and one without goals.</summary>
    const int Unfinished = 4, Endless = 5;

    public void Check(TableSet tables)
    {
        var parts = tables.By("castle_parts");
        foreach (var level in tables["castlecore_conf"])
        {
            var kind = level.Number("type");
            if (kind == Unfinished) continue;
            var plan = HashtableTool.JsonToHashtable(level.Text("levelconfig")) ?? [];
            var pushes = Rows(plan, "keyPointDatas").SelectMany(point => Rows(point, "levelConfig_PushEnemyDatas"))
                .Concat(Rows(plan, "rangeDatas").Select(range => range.GetVal<Hashtable>("levelConfig_PushEnemyData") ?? []))
                .ToArray();
            var shown = level.Text("enemyInfo").Split('|').Select(enemy => enemy.Split(',')[0]).ToHashSet();
            foreach (var push in pushes)
            {
                var monster = push.GetVal("nfServantID", "");
                if (!tables.By("units").ContainsKey(monster)) level.Error($"levelconfig: there is no unit {monster}");
                else if (!shown.Contains(monster)) level.Error($"enemyInfo doesn't show {monster}");
                if (push.GetVal("path", 0) is < 0 or >= Paths || push.GetVal("count", 0) < 1)
                    level.Error($"levelconfig: {monster} needs a path from 0 to {Paths - 1} and a count");
            }
            if (pushes.Length == 0 || plan.GetVal("allTime", 0f) <= 0) level.Error("levelconfig needs monsters and a time");
            if (kind != Endless && !Rows(plan, "levelConditions").Select(goal => goal.GetVal("conditionType", 0)).SequenceEqual([1, 2, 3]))
                level.Error("levelconfig needs the goals 1, 2 and 3");
            foreach (var id in level.Ids("maincastle").Concat(level.Ids("unlock_part")))
                if (parts[id].Number("castlecoreuse") == 0) level.Error($"part {id} can't be used in this mode");
        }
    }

    static List<Hashtable> Rows(Hashtable table, string key) => table.GetValList<Hashtable>(key) ?? [];
}
