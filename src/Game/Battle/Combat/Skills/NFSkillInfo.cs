using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>One skill of one unit: its row at its level, its cooldown, and the tree that runs it.</summary>
public sealed class NFSkillInfo
{
    /// <summary>Values of <see cref="category"/>.</summary>
    public const int NormalAttack = 4, Legend = 5;

    static readonly Dictionary<int, bool> skillIsNormalDic = [];

    public int id;

    /// <summary>Distinguishes several copies of the same skill on one unit.</summary>
    public int skillAddIndex;

    public NFUnit unit = null!;
    public int skillLevel, quality, category;
    public string name = "", icon = "", action = "", startSound = "", startEffect = "";
    public List<int> fightCategories = [];

    /// <summary>This skill's own copy of the row, with the level applied; null for an id without a row.</summary>
    public Hashtable? info;

    public NFTreeInfo? treeInfo;

    /// <summary>Null until the owner has started the skill.</summary>
    public NFActionTree? tree;

    /// <summary>Energy cost from the row, and the extra cost added by scripts and nodes.</summary>
    public int cost, otherCost;

    /// <summary>Cooldown in seconds.</summary>
    public float cd;

    /// <summary>The row's cooldown is multiplied by 1 plus this; fight modes set it.</summary>
    public float cdRate;

    /// <summary>Cooldown factor; unit scripts set it.</summary>
    public float attributeCdRate = 1;

    /// <summary>The fight time after which it is ready.</summary>
    public float nowCdTime;

    /// <summary>Seconds for which a cast blocks the owner's other skills.</summary>
    public float publiccooling;

    /// <summary>Seconds from the cast to its start effect.</summary>
    public float leadtime;

    /// <summary>Longest charge in seconds; 0 when it doesn't charge.</summary>
    public float maxStorageTime;

    /// <summary>1 when a cast resets the caster's jump timer.</summary>
    public int back;

    /// <summary>Switched by nodes and scripts, shown by the skill button.</summary>
    public bool isActive, cantUse;

    /// <summary>Excluded from skill fission and from the computer player's choices.</summary>
    public bool banMarge;

    /// <summary>Raised when the skill button needs a redraw.</summary>
    public event QelEvent<NFSkillInfo>? OnChange;

    public NFLvUpInfo? NFLvUpInfo { get; private set; }

    string Key => id.ToString(CultureInfo.InvariantCulture);

    public static NFSkillInfo Create(int id, NFUnit unit, float nowCdTime, int skillLevel, int index)
    {
        var skill = new NFSkillInfo { unit = unit, nowCdTime = nowCdTime, skillAddIndex = index };
        skill.ReplaceSkill(id, skillLevel);
        return skill;
    }

    /// <summary>False for an id without a row.</summary>
    public static bool IsNormalAttack(int skillId)
    {
        if (!skillIsNormalDic.TryGetValue(skillId, out var normal))
            skillIsNormalDic[skillId] = normal = GamePara.GetSkillConfig(skillId, canNull: true).GetVal("category", 0) == NormalAttack;
        return normal;
    }

    /// <summary>Turns this entry into another skill. The caller then starts it on the owner and calls <see cref="Refrash"/>.</summary>
    public void ReplaceSkill(int id, int skillLevel)
    {
        this.id = id;
        this.skillLevel = skillLevel;
        Load();
    }

    public void Refrash() => OnChange?.Invoke(this);

    public void InitLvUp() => NFLvUpInfo = GamePara.GetNFLvUpInfo(Key, NFFight.IsPve);

    /// <summary>Reloads the row, applying the current level and cooldown rates.</summary>
    public void Load()
    {
        fightCategories = [];
        // Id 0 is an empty slot.
        if (id == 0 || GamePara.GetSkillConfig(id, canNull: true) is not { } row) return;
        InitLvUp();
        info = HashtableTool.HtClone(row);
        LvUpInfo(info);
        name = info.GetVal("name", "");
        icon = info.GetVal("icon", "");
        action = info.GetVal("action", "");
        startSound = info.GetVal("startsound", "");
        startEffect = info.GetVal("starteffect", "");
        cost = info.GetVal("cost", 0);
        cd = attributeCdRate * (info.GetVal("posttime", 0f) * (cdRate + 1));
        category = info.GetVal("category", 0);
        quality = info.GetVal("quality", 0);
        back = info.GetVal("back", 0);
        maxStorageTime = info.GetVal("storage", 0f);
        publiccooling = info.GetVal("publiccooling", 0f);
        leadtime = info.GetVal("leadtime", 0f);
        if (info.GetVal("fightcategory", "") is { Length: > 0 } categories) fightCategories.AddRange(ZMethodTool.Split(categories, '|', 0));
        treeInfo = ConfigFile.GetTree(Key);
        // A legend skill is first ready one cooldown after the start.
        if (category == Legend && !NFFight.IsPve) nowCdTime = cd;
    }

    /// <summary>Scales a row's level 1 values to the skill's level.</summary>
    public void LvUpInfo(Hashtable row)
    {
        foreach (var path in NFLvUpInfo?.GetAllKey() ?? [])
            if (path.TreeName == NFLvUpInfo.TABLE && row.ContainsKey(path.CollectorName)
                && NFLvUpInfo!.TryGetValue(skillLevel, path, row.GetVal(path.CollectorName, 0f), out var value)) row[path.CollectorName] = value;
    }

    /// <summary>Tells the running tree the skill's level and quality, and scales its collecters to the level.</summary>
    public void LvUpTree()
    {
        if (tree is null) return;
        tree.CreateOrSetP<NFCL_CustomInt, int>("SkillLevel", skillLevel);
        tree.CreateOrSetP<NFCL_CustomInt, int>("SkillQuality", quality);
        foreach (var path in NFLvUpInfo?.GetAllKey() ?? [])
        {
            if (path.TreeName != tree.name || tree.collecters.GetValueOrDefault(path.CollectorName) is not { } collecter) continue;
            if (NFLvUpInfo!.TryGetValue(skillLevel, path, tree.FirstNumberOf(collecter), out var value)) collecter.SetObjVal(value);
        }
    }

    public override string ToString() => $"id:{id}, name:{name}";
}
