namespace Keepfall.Game;

/// <summary>Level scaling of a unit's row values, collecters and tree collecters.</summary>
public partial class NFUnit
{
    /// <summary>Level 1 values, from which every other level is computed.</summary>
    readonly Dictionary<NFLvUpInfo.KeyPath, float> LvUpSourceData = [];

    /// <summary>The level-up rules; null for a unit without a template id.</summary>
    public NFLvUpInfo? nFLvUpInfo { get; private set; }

    /// <summary>Records the level 1 values and scales them to the unit's level. Called at its start.</summary>
    public virtual void UnitDataLvUp()
    {
        LvUpSourceData.Clear();
        foreach (var path in nFLvUpInfo?.GetAllKey() ?? [])
            if (ValueOf(path) is { } first) LvUpSourceData[path] = first;
        Scale(allTrees: false);
    }

    /// <summary>Sets the level and recomputes the scaled values.</summary>
    public virtual void ReUnitDataLvUp(int newLv)
    {
        unitLevel = newLv;
        Scale(allTrees: true);
    }

    /// <summary>Raises its skills by a level.</summary>
    public virtual void ReUnitSkillLvUp()
    {
        foreach (var skill in skillLevels.Keys) skillLevels[skill]++;
        foreach (var skill in skillInfos) skill.skillLevel = skillLevels.GetValueOrDefault((skill.id, skill.skillAddIndex), skill.skillLevel);
    }

    /// <summary>Logs what its level-up rules do to each value, and which rules find nothing to act on.</summary>
    public void DebugAllLvUp()
    {
        List<string> lines = [$"{templateId}", $"level:{unitLevel}"];
        if (nFLvUpInfo is not { } rules) lines.Add("NFLvUpInfo = null");
        else
        {
            lines.AddRange(rules.Starts.Select(first => $"[覆盖初始值]{first.Key}:{baseInfo.GetVal(first.Key.CollectorName, 0f)}->{first.Value}"));
            lines.AddRange(rules.GetAllKey().Select(Describe));
        }
        Log.Info(string.Join('\n', lines));

        string Describe(NFLvUpInfo.KeyPath path)
        {
            if (LvUpSourceData.TryGetValue(path, out var first))
                return rules.TryGetValue(unitLevel, path, first, out var value) ? $"{path}:{first}->{value}" : $"[未生效属性2]:{path}";
            var hasOwner = path.TreeName is NFLvUpInfo.TABLE or NFLvUpInfo.MAIN || actionTrees.Exists(tree => tree.name == path.TreeName);
            return $"[未生效属性{(hasOwner ? 1 : 0)}]:{path}";
        }
    }

    /// <param name="allTrees">Whether every tree of a rule's name gets its value, or only the first one.</param>
    void Scale(bool allTrees)
    {
        foreach (var (path, first) in LvUpSourceData)
        {
            if (!nFLvUpInfo!.TryGetValue(unitLevel, path, first, out var value)) continue;
            if (path.TreeName == NFLvUpInfo.TABLE) SetRow(path.CollectorName, value, templateId);
            else if (path.TreeName == NFLvUpInfo.MAIN || !allTrees) CollecterOf(path)?.SetObjVal(value);
            else
            {
                foreach (var tree in actionTrees)
                    if (tree.name == path.TreeName) tree.collecters.GetValueOrDefault(path.CollectorName)?.SetObjVal(value);
            }
        }
    }

    /// <summary>Null when the unit has no such value.</summary>
    float? ValueOf(NFLvUpInfo.KeyPath path) =>
        path.TreeName != NFLvUpInfo.TABLE ? CollecterOf(path) is { } collecter ? Convert.ToSingle(collecter.GetObjVal(noSec: true)) : null
        : info.ContainsKey(path.CollectorName) ? info.GetVal(path.CollectorName, 0f) : null;

    /// <summary>The unit's own collecter, or that of its first tree of that name.</summary>
    NFCollecterBase? CollecterOf(NFLvUpInfo.KeyPath path)
    {
        var owner = path.TreeName == NFLvUpInfo.MAIN ? collecters : actionTrees.Find(tree => tree.name == path.TreeName)?.collecters;
        return owner?.GetValueOrDefault(path.CollectorName);
    }
}
