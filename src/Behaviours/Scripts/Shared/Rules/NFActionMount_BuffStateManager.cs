using System.Globalization;

namespace Keepfall.Game;

/// <summary>
/// Merges the rate bonuses that trees send to a hero. Sources of one kind of unit give the largest of their values unless a grant
/// stacks; different kinds add up. Both messages take the sender's record and a list of texts, and ignore anything else.
/// </summary>
public sealed class NFActionMount_BuffStateManager : UnitScript
{
    /// <param name="addOrMulti">0 is a bonus, anything else a reduction.</param>
    /// <param name="overlay">Adds to earlier grants from the same kind of unit.</param>
    readonly record struct DataStruct(NFUnitInfo targetInfo, NFUnit.StatusType statusType, int addOrMulti, float value, bool overlay);

    /// <summary>Stands for all names that no status has.</summary>
    const NFUnit.StatusType Unknown = (NFUnit.StatusType)(-1);

    readonly List<DataStruct> grants = [];
    readonly Dictionary<string, float> templateToValueDic = [];

    /// <summary>The texts are status, kind, value and whether it stacks. A source grants once for each status and kind.</summary>
    public void AddFloatBuff(object?[]? datas)
    {
        if (datas is not [NFUnitInfo source, IReadOnlyList<string> and [var name, var kindText, var value, var overlay]]) return;
        var (status, kind) = Parse(name, kindText);
        if (IndexOf(source, status, kind) >= 0) return;
        var before = Merge(status, kind);
        grants.Add(new(source, status, kind, float.Parse(value, CultureInfo.InvariantCulture), bool.Parse(overlay)));
        Apply(status, kind, before);
    }

    /// <summary>The texts are status and kind.</summary>
    public void RemoveFloatBuff(object?[]? datas)
    {
        if (datas is not [NFUnitInfo source, IReadOnlyList<string> and [var name, var kindText]]) return;
        var (status, kind) = Parse(name, kindText);
        if (IndexOf(source, status, kind) is not (>= 0 and var index)) return;
        var before = Merge(status, kind);
        grants.RemoveAt(index);
        Apply(status, kind, before);
    }

    protected override void Begin() => grants.Clear();

    static (NFUnit.StatusType, int) Parse(string status, string kind) =>
        (Enum.TryParse<NFUnit.StatusType>(status, ignoreCase: true, out var known) ? known : Unknown, int.Parse(kind, CultureInfo.InvariantCulture));

    int IndexOf(NFUnitInfo source, NFUnit.StatusType status, int kind) =>
        grants.FindIndex(grant => grant.targetInfo == source && grant.statusType == status && grant.addOrMulti == kind);

    float Merge(NFUnit.StatusType status, int kind)
    {
        templateToValueDic.Clear();
        foreach (var grant in grants)
        {
            if (grant.statusType != status || grant.addOrMulti != kind) continue;
            var template = grant.targetInfo.templateId ?? "";
            templateToValueDic[template] = !templateToValueDic.TryGetValue(template, out var earlier) ? grant.value
                : grant.overlay ? earlier + grant.value
                : MathF.Max(earlier, grant.value);
        }
        return templateToValueDic.Values.Sum();
    }

    void Apply(NFUnit.StatusType status, int kind, float before)
    {
        var now = Merge(status, kind);
        if (now == before || !unit.Active) return;
        if (kind == 0)
        {
            if (before != 0) unit.RemovePRateAdd(status, before);
            if (now != 0) unit.AddPRateAdd(status, now);
            return;
        }
        if (before != 0) unit.RemovePRateDiff(status, before);
        if (now != 0) unit.AddPRateDiff(status, now);
    }
}
