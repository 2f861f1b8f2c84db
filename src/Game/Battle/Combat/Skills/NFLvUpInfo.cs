using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>
/// The level-up rules of a skill or unit. A rule is written as tree.collecter.field=value; several are joined by "&amp;". The tree
/// <see cref="TABLE"/> stands for the owner's row, <see cref="MAIN"/> for the unit's own collecters.
/// </summary>
public sealed class NFLvUpInfo
{
    public const string TABLE = "<TABLE>", MAIN = "<MAIN>";
    public const int MIN_LEVEL = 1, MAX_LEVEL = 99, Max_LEVEL_UI = 20;

    readonly Dictionary<KeyPath, Rule> rules = [];
    readonly Dictionary<KeyPath, float> starts = [];
    readonly List<float>? factors;
    readonly KeyPath[] paths;

    /// <param name="id">Id of the skill or unit.</param>
    /// <param name="rates">The row of rate rules.</param>
    /// <param name="converts">The rows of values that hold from their level "lv" on.</param>
    /// <param name="factors">The factor of each level, from element 1 on, for rules with the rate 0.</param>
    /// <param name="start">The row of values that replace the caller's start value.</param>
    public NFLvUpInfo(string id, Hashtable? rates, List<Hashtable>? converts, List<float>? factors, Hashtable? start)
    {
        ID = id;
        this.factors = factors;
        foreach (var (path, value, _) in Read(start))
            if (!starts.TryAdd(path, value)) throw Twice(path);
        foreach (var (path, value, _) in Read(rates))
            if (!rules.TryAdd(path, new() { Rate = value })) throw Twice(path);
        foreach (var row in converts ?? [])
            foreach (var (path, value, adds) in Read(row))
            {
                if (!rules.TryGetValue(path, out var rule)) rules[path] = rule = new() { Steps = [] };
                rule.Adds |= adds;
                if (rule.Steps is { } steps) steps[row.GetVal("lv", 0)] = value;
            }
        paths = [.. rules.Keys];

        FormatException Twice(KeyPath path) => new($"level-up rules of {id}: {path} is there twice");
    }

    public string ID { get; }

    /// <summary>The values that replace the owner's start values.</summary>
    public IReadOnlyDictionary<KeyPath, float> Starts => starts;

    /// <summary>Every path that has a rule: the rate rules first.</summary>
    public KeyPath[] GetAllKey() => paths;

    public bool TryGetType(string treeName, string collectorName, string fieldName, out EnumLVUPType type)
    {
        var rule = rules.GetValueOrDefault(new(treeName, collectorName, fieldName));
        type = rule?.Steps is null ? EnumLVUPType.比率 : EnumLVUPType.覆盖;
        return rule is not null;
    }

    /// <inheritdoc cref="TryGetValue(int, KeyPath, float, out float)"/>
    public bool TryGetValue(int lv, string treeName, string collectorName, string fieldName, float oldValue, out float value) =>
        TryGetValue(lv, new(treeName, collectorName, fieldName), oldValue, out value);

    /// <summary>False for a path without a rule; the value is then the start value.</summary>
    public bool TryGetValue(int lv, KeyPath path, float oldValue, out float value)
    {
        value = starts.GetValueOrDefault(path, oldValue);
        if (!rules.TryGetValue(path, out var rule)) return false;
        lv = Math.Min(lv, HighestLevel);
        if (rule.Steps is not null)
        {
            if (lv >= MIN_LEVEL) value = rule.StepAt(lv) + (rule.Adds ? value : 0);
            return true;
        }
        lv = Math.Clamp(lv, MIN_LEVEL, MAX_LEVEL);
        if (rule.Rate != 0) value *= MathF.Pow(rule.Rate, lv - 1);
        // Levels beyond the list keep its last factor.
        else if (factors is { Count: > 1 }) value *= factors[Math.Min(lv, factors.Count - 1)];
        else
        {
            var text = $"升级数据出现问题:\nprefabId:{ID}\nlv:{lv}\ntreeName:{path.TreeName}\ncollectorName:{path.CollectorName}"
                + $"\nfieldName:{path.FieldName}\noldValue:{oldValue}";
            Log.Error(text);
            throw new QelException(text);
        }
        return true;
    }

    /// <summary>Levels are capped in fights between players.</summary>
    static int HighestLevel =>
        NFFight.IsPve || NFFight.current is null or { fightType: GamePara.FIGHT_TYPE_CASTLE_CORE } ? int.MaxValue : GamePara.pvpLvLimit;

    /// <summary>Malformed items are skipped.</summary>
    IEnumerable<(KeyPath Path, float Value, bool Adds)> Read(Hashtable? row)
    {
        if (row is null) yield break;
        var items = row.GetVal<string>("lvupvalue") ?? throw new FormatException($"level-up rules of {ID}: a row has no lvupvalue");
        foreach (var text in items.Split('&'))
            if (text.Split('=', StringSplitOptions.RemoveEmptyEntries) is [var path, var number, .. var more]
                && path.Split('.', StringSplitOptions.RemoveEmptyEntries) is [var tree, var collecter, var field]
                && float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var value))
                yield return (new(tree, collecter, field), value, more is [var adds, ..] && bool.Parse(adds));
    }

    /// <summary>The value that a rule changes. The field name only tells rules apart.</summary>
    public readonly record struct KeyPath(string TreeName, string CollectorName, string FieldName)
    {
        public override string ToString() => $"{TreeName}.{CollectorName}.{FieldName}";
    }

    sealed class Rule
    {
        public float Rate;

        /// <summary>The value from each level on; null for a rate rule.</summary>
        public SortedList<int, float>? Steps;

        /// <summary>The steps are added to the start value.</summary>
        public bool Adds;

        public float StepAt(int level)
        {
            for (var i = Steps!.Count - 1; i >= 0; i--)
                if (Steps.GetKeyAtIndex(i) <= level) return Steps.GetValueAtIndex(i);
            return 0;
        }
    }
}
