using System.Collections;

namespace Keepfall.Game;

/// <summary>How skills and units grow with their level. Fights between players and exploration have separate rules.</summary>
public static partial class GamePara
{
    [Table("nfskilllvuprate", "itemid")] public static Dictionary<string, Hashtable> _nfSkillLvUpRate;
    [Table("pve_skill_update", "skill_id")] public static Dictionary<string, Hashtable> _pveSkillLvUpRate;
    [Table("pve_skill_update_init", "itemid")] public static Dictionary<string, Hashtable> pve_skill_update_init;
    public static Dictionary<string, List<Hashtable>> _nfSkillLvUpConvert = [];
    public static Dictionary<string, List<Hashtable>> _pveSkillLvUpConver = [];

    // By quality, the factor of each level; the list's first element is the quality itself.
    public static Dictionary<int, List<float>> _unitLvUpParams = [];
    public static Dictionary<int, List<float>> _pveUnitLvUpParams = [];
    public static Dictionary<int, List<float>> _pveMonsterLvUpParams = [];

    // The factors of quality 0, which also apply to qualities without their own.
    public static List<float>? _defaultUnitLvUpParam;
    public static List<float>? _pveDefaultUnitLvUpParam;
    public static List<float>? _pveMonsterDefaultLvUpParam;

    public static Dictionary<string, NFLvUpInfo> _allNFLvUpInfo = [];
    public static Dictionary<string, NFLvUpInfo> _pveAllNFLvUpInfo = [];

    public static NFLvUpInfo GetNFLvUpInfo(string id, bool isPve)
    {
        var known = isPve ? _pveAllNFLvUpInfo : _allNFLvUpInfo;
        if (known.TryGetValue(id, out var info)) return info;
        var (rates, fixedValues, factors, first) = isPve
            ? (_pveSkillLvUpRate, _pveSkillLvUpConver, _GetPveUnitLvUpParams(id), pve_skill_update_init.GetValueOrDefault(id))
            : (_nfSkillLvUpRate, _nfSkillLvUpConvert, GetUnitLvUpParams(id), null);
        return known[id] = new(id, rates.GetValueOrDefault(id), fixedValues.GetValueOrDefault(id), factors, first);
    }

    public static List<float>? GetUnitLvUpParams(int quality) => _unitLvUpParams.GetValueOrDefault(quality) ?? _defaultUnitLvUpParam;

    public static List<float>? GetUnitLvUpParams(string id) => GetUnitLvUpParams(GetUnitQuality(id));

    public static List<float>? _GetPveUnitLvUpParams(string id) => _pveUnitLvUpParams.GetValueOrDefault(GetUnitQuality(id)) ?? _pveDefaultUnitLvUpParam;

    public static List<float>? GetMonsterLvUpParams(int quality) => _pveMonsterLvUpParams.GetValueOrDefault(quality) ?? _pveMonsterDefaultLvUpParam;

    public static void SetPvpUnitLvUpParams(string? text) => _SetUnitLvUpParams(text, _unitLvUpParams, ref _defaultUnitLvUpParam);

    public static void _SetPveUnitLvUpParams(string? text) => _SetUnitLvUpParams(text, _pveUnitLvUpParams, ref _pveDefaultUnitLvUpParam);

    public static void _SetPveMonsterLvUpParams(string? text) => _SetUnitLvUpParams(text, _pveMonsterLvUpParams, ref _pveMonsterDefaultLvUpParam);

    /// <summary>Reads entries such as 0,1,1.1,1.2|3,1,1.5: a quality, then the factor of each level. Entries without two levels are skipped.</summary>
    public static void _SetUnitLvUpParams(string? text, Dictionary<int, List<float>> byQuality, ref List<float>? ofQuality0)
    {
        byQuality.Clear();
        if (text.IsNullOrEmpty()) return;
        foreach (var entry in text.Split('|'))
        {
            var numbers = ZMethodTool.Split(entry, ',', 0f);
            if (numbers.Length >= 3) byQuality[(int)numbers[0]] = [.. numbers];
        }
        ofQuality0 = byQuality.GetValueOrDefault(0);
    }

    /// <summary>Adds each row to the list of its id.</summary>
    public static void _SetConvertData(Dictionary<string, Hashtable> rows, Dictionary<string, List<Hashtable>> target)
    {
        foreach (var (id, row) in rows)
        {
            if (target.TryGetValue(id, out var list)) list.Add(row);
            else target[id] = [row];
        }
    }

    static void ReadLevelRules(Hashtable file)
    {
        // The rules are added to lists, so those of a file loaded earlier would remain.
        _nfSkillLvUpConvert.Clear();
        _pveSkillLvUpConver.Clear();
        _allNFLvUpInfo.Clear();
        _pveAllNFLvUpInfo.Clear();
        _SetConvertData(HashtableTool.ToDict2<string, Hashtable>(file["nfskilllvupconver"], "itemid"), _nfSkillLvUpConvert);
        _SetConvertData(HashtableTool.ToDict2<string, Hashtable>(file["pve_skill_update_guding"], "skill_id"), _pveSkillLvUpConver);
    }
}
