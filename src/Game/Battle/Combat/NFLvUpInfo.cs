using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>
/// By what rules a skill or unit grows with its level. A rule is written as tree.collecter.field=value; several are joined by "&amp;". The tree
/// <see cref="TABLE"/> stands for the row, <see cref="MAIN"/> for the unit itself.
/// </summary>
public sealed class NFLvUpInfo
{
    public const string TABLE = "<TABLE>", MAIN = "<MAIN>";
    public const int MAX_LEVEL = 99;

    readonly Dictionary<KeyPath, Rule> rules = [];
    readonly Dictionary<KeyPath, float> starts = [];
    readonly List<float>? factors;

    /// <param name="id">The skill's or unit's.</param>
    /// <param name="rates">The row of values that grow by a rate.</param>
    /// <param name="converts">The rows of values that are set or added from a level on.</param>
    /// <param name="factors">The factor of each level, from element 1 on, for values with the rate 0.</param>
    /// <param name="start">The row of values that begin otherwise.</param>
    public NFLvUpInfo(string id, Hashtable? rates, List<Hashtable>? converts, List<float>? factors, Hashtable? start)
    {
        (ID, this.factors) = (id, factors);
        foreach (var (path, value, _) in Read(start)) starts[path] = value;
        foreach (var (path, value, _) in Read(rates)) rules[path] = new() { Rate = value };
        foreach (var row in converts ?? [])
            foreach (var (path, value, adds) in Read(row))
            {
                if (!rules.TryGetValue(path, out var rule)) rules[path] = rule = new() { Steps = [] };
                rule.Adds |= adds;
                if (rule.Steps is { } steps) steps[row.GetVal("lv", 0)] = value;
            }
    }

    public string ID { get; }

    /// <summary>What has a rule.</summary>
    public IEnumerable<KeyPath> GetAllKey() => rules.Keys;

    /// <summary>False for what doesn't grow; it may still begin otherwise.</summary>
    /// <param name="oldValue">The value at the first level.</param>
    public bool TryGetValue(int lv, KeyPath path, float oldValue, out float value)
    {
        value = starts.GetValueOrDefault(path, oldValue);
        if (!rules.TryGetValue(path, out var rule)) return false;
        lv = Math.Min(lv, HighestLevel);
        if (rule.Steps is { } steps)
        {
            if (lv >= 1) value = steps.LastOrDefault(step => step.Key <= lv).Value + (rule.Adds ? value : 0);
            return true;
        }
        lv = Math.Clamp(lv, 1, MAX_LEVEL);
        value *= rule.Rate != 0 ? MathF.Pow(rule.Rate, lv - 1) : factors is { Count: > 1 } ? factors[Math.Min(lv, factors.Count - 1)] : 1;
        return true;
    }

    /// <summary>Players fight each other with skills and units of like levels.</summary>
    static int HighestLevel => NFFight.current is { fightType: not (GamePara.FIGHT_TYPE_SIMPLE_PVE or GamePara.fightTypeCoinChallenge or GamePara.FIGHT_TYPE_CASTLE_CORE) }
        ? GamePara.pvpLvLimit
        : int.MaxValue;

    /// <summary>What can't be read is left out.</summary>
    static IEnumerable<(KeyPath Path, float Value, bool Adds)> Read(Hashtable? row)
    {
        foreach (var text in row.GetVal("lvupvalue", "")!.Split('&'))
            if (text.Split('=', StringSplitOptions.RemoveEmptyEntries) is [var path, var number, .. var more]
                && path.Split('.', StringSplitOptions.RemoveEmptyEntries) is [var tree, var collecter, var field]
                && float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var value))
                yield return (new(tree, collecter, field), value, more is [var adds, ..] && bool.Parse(adds));
    }

    /// <summary>What a rule is about. The last name only tells rules apart.</summary>
    public readonly record struct KeyPath(string TreeName, string CollectorName, string FieldName)
    {
        public override string ToString() => $"{TreeName}.{CollectorName}.{FieldName}";
    }

    sealed class Rule
    {
        public float Rate;

        /// <summary>The value from each level on; null when it grows by a rate.</summary>
        public SortedList<int, float>? Steps;

        /// <summary>The steps add to the value.</summary>
        public bool Adds;
    }
}
