using System.Collections;

namespace Keepfall.Game;

/// <summary>A skill that a unit has.</summary>
public sealed class NFSkillInfo
{
    public int id;

    /// <summary>Tells skills of the same id apart.</summary>
    public int skillAddIndex;

    public NFUnit unit = null!;

    /// <summary>Its row with what the level changes.</summary>
    public Hashtable? info;

    public NFTreeInfo? treeInfo;

    /// <summary>Runs it; null until the unit has started it.</summary>
    public NFActionTree? tree;

    public int skillLevel, quality;

    /// <summary>How much energy it takes.</summary>
    public int cost;

    /// <summary>Seconds until it is ready again.</summary>
    public float cd;

    /// <summary>The fight time from which on it is ready.</summary>
    public float nowCdTime;

    public int category;

    /// <summary>Seconds for which the unit can use no other skill after it.</summary>
    public float publiccooling;

    /// <summary>For how many seconds it can be charged.</summary>
    public float maxStorageTime;

    /// <summary>It stays in its place among the skills.</summary>
    public bool banMarge;

    public static NFSkillInfo Create(int id, NFUnit unit, float nowCdTime, int skillLevel, int index)
    {
        var skill = new NFSkillInfo { id = id, unit = unit, nowCdTime = nowCdTime, skillLevel = skillLevel, skillAddIndex = index };
        if (GamePara.GetSkillConfig(id, canNull: true) is { } row) skill.Load(row);
        return skill;
    }

    /// <summary>Brings the values of its tree from the first level to its own. A tree needs that once, when it has started.</summary>
    public void LvUpTree()
    {
        foreach (var path in Rules.GetAllKey())
            if (path.TreeName == tree?.name && tree.collecters.GetValueOrDefault(path.CollectorName) is { } collecter
                && Rules.TryGetValue(skillLevel, path, Convert.ToSingle(collecter.GetObjVal(noSec: true)), out var value)) collecter.SetObjVal(value);
    }

    NFLvUpInfo Rules => GamePara.GetNFLvUpInfo(id.ToString(), NFFight.IsPve);

    void Load(Hashtable row)
    {
        info = HashtableTool.HtClone(row);
        foreach (var path in Rules.GetAllKey())
            if (path.TreeName == NFLvUpInfo.TABLE && info.ContainsKey(path.CollectorName)
                && Rules.TryGetValue(skillLevel, path, info.GetVal(path.CollectorName, 0f), out var value)) info[path.CollectorName] = value;
        treeInfo = ConfigFile.GetTree(id.ToString());
        (cost, cd, category, quality) = (info.GetVal("cost", 0), info.GetVal("posttime", 0f), info.GetVal("category", 0), info.GetVal("quality", 0));
        (publiccooling, maxStorageTime) = (info.GetVal("publiccooling", 0f), info.GetVal("storage", 0f));
    }
}
