using System.Globalization;
using System.Text;

namespace Keepfall.Game;

/// <summary>Debug dump of a unit's current state, for the fight log. Values that differ from the row are marked.</summary>
public partial class NFUnit
{
    const string Same = "     ", Changed = "-----";

    static readonly HashSet<string> leftOut = ["ext", "describe", "location", "mapid", "icon"];

    public StringBuilder DebugAllStr()
    {
        var name = info.GetVal("name", "");
        var text = new StringBuilder().AppendLine($"====================={name} {templateId} {id} {team?.type} START===============");
        Part("tags", tags?.Values ?? []);
        var first = new NFUnitHashtable(baseInfo);
        Part("状态属性", StatusKind.All.Select(kind =>
        {
            var value = statusVal.GetStatusObj(kind.Type);
            var mark = value.Equals(StatusVal.GetDefValObj(kind.Type, first)) ? Same : Changed;
            return string.Create(CultureInfo.InvariantCulture, $"{mark}{kind.Title}({kind.Type}):{value}");
        }));
        Part("原始属性", info.Keys.Cast<string>().Where(key => !leftOut.Contains(key))
            .Select(key => $"{(info[key] == baseInfo[key] ? Same : Changed)}{key}:{Json(info[key])}"));
        Part("采集器", Values(collecters));
        Part("二级属性", new[] { PostFix_Conver, PostFix_Rate_Add, PostFix_Rate_Diff }.SelectMany(section =>
            secVals.Where(entry => entry.Value[section] is { Count: > 0 }).Select(entry => $"{section}:{entry.Key}:{Json(entry.Value[section])}")));
        Part("树采集器", actionTrees.SelectMany(tree =>
        {
            var node = tree.currentAction is { } action ? $"{action.id} {action.GetType().Name}" : "currentAction == null";
            return (string[])[$"[{tree.name}]{node}", .. Values(tree.collecters), ""];
        }));
        return text.AppendLine($"========================{name} {templateId} END===============");

        void Part(string title, IEnumerable<string> lines) =>
            text.AppendLine($"--------------{title}--------------").AppendJoin(Environment.NewLine, lines.Append(""));
    }

    /// <summary>Writes the dump to a new file in the FightLog folder, and returns its path.</summary>
    public string DebugAllP() => FightLog.Save($"{DebugAllStr()}");

    /// <summary>Writes the dump and then a line to the fight log. For callers that have checked <see cref="NeedLog"/>.</summary>
    protected void Trace(string line)
    {
        var key = $"{GetInfo()}";
        FightLog.Log(key, $"{DebugAllStr()}");
        FightLog.Log(key, $"[{Time.Now}]{line}");
    }

    static IEnumerable<string> Values(Dictionary<string, NFCollecterBase> collecters) =>
        collecters.Select(entry => $"{entry.Key}:{Json(entry.Value.GetObjVal(noSec: false))}");

    static string Json(object? value) => HashtableTool.ToJson(value, 0);
}
