using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>
/// Describes a fight before it starts: play type, scene, castles and users. The fight server sends its table form and replay files store it;
/// local fights build it in code.
/// </summary>
public sealed partial class FightDataStruct
{
    int[]? _idList;

    /// <summary>Seeds the fight's random source on this client. It is never sent.</summary>
    public int? LocalSeed { get; set; }

    /// <summary>What a mode does once its fight has started. It is never sent.</summary>
    public Action? Started { get; set; }

    /// <summary>The cells of the castles' base, for a mode with others than the usual ones. They are never sent.</summary>
    public List<(int X, int Y)>? BaseCells { get; set; }

    /// <summary>The table it was read from, with the keys that only one mode knows; null for a record built in code.</summary>
    public Hashtable? baseData;

    /// <summary>User ids of the computer players. The main client owns their units.</summary>
    public int[] npcIds = [];

    /// <summary>The play type, such as 1v1 or trophy.</summary>
    public string type = "";

    /// <summary>The rank tier; -1 in local fights, -2 in the tutorial.</summary>
    public int duanwei;

    /// <summary>Null for the play type's default scene.</summary>
    public string? scenename;

    /// <summary>What to preload beyond the heroes and castles.</summary>
    public List<string> units = [], effects = [], sounds = [], skills = [];

    /// <summary>The fight makes no servants for the map's piece markers.</summary>
    public bool hiddenNJ;

    /// <summary>The name of the background.</summary>
    public string? bg;

    public TutorialData? tutorial;

    /// <summary>By skill, the assets that it needs by asset type. The preloader fills it.</summary>
    public Hashtable? skillRef;

    /// <summary>Extra data that a mode's setup code passes to its fight.</summary>
    public Hashtable otherData = [];

    public CastleData castleR = new(), castleL = new();

    // All three by user id.
    public Dictionary<int, FormationData> formations = [];
    public Dictionary<int, UserData> users = [];
    public Dictionary<int, SkillItemData[]> userSkills = [];

    /// <summary>The user ids by client id. Fixed at the first read.</summary>
    public int[] idList => _idList ??= [.. users.OrderBy(user => user.Value.index).Select(user => user.Key)];

    public List<int> GetLeftUserIds() => UserIdsOf(UserData.LeftTeam);

    public List<int> GetRightUserIds() => UserIdsOf(UserData.RightTeam);

    /// <summary>Adds a user after the others, with a hero and its skill levels.</summary>
    public void Add(UserData user, FormationData formation, SkillItemData[] skillLevels)
    {
        user.index = users.Count;
        user.roleid = formation.roleid;
        formation.userid = user.id;
        users[user.id] = user;
        formations[user.id] = formation;
        userSkills[user.id] = skillLevels;
    }

    /// <exception cref="FormatException">The table is no fight setup.</exception>
    public static FightDataStruct FromHt(Hashtable table)
    {
        var data = new FightDataStruct
        {
            baseData = table,
            npcIds = [.. table.GetValList<int>("npcIds") ?? throw Missing("npcIds")],
            type = table.GetVal("type", ""),
            scenename = table.GetVal<string>("scenename"),
            duanwei = table.GetVal("duanwei", 0),
            units = [.. table.GetValList<string>("units", [])],
            effects = [.. table.GetValList<string>("effects", [])],
            sounds = [.. table.GetValList<string>("sounds", [])],
            skills = [.. table.GetValList<string>("skills", [])],
            hiddenNJ = table.GetVal("hiddenNJ", false),
            bg = table.GetVal<string>("bg"),
            tutorial = TutorialData.FromHt(table.GetVal<Hashtable>("tutorial")),
            skillRef = table.GetVal<Hashtable>("skillRef", []),
            otherData = table.GetVal<Hashtable>("otherData", []),
            castleR = CastleData.FromHt(table.GetVal<Hashtable>("castleR")),
            castleL = CastleData.FromHt(table.GetVal<Hashtable>("castleL")),
            userSkills = SkillItemData.FromHts(Required("userMarges")),
        };
        foreach (var (id, value) in ByUserId(Required("formations")))
        {
            data.formations[id] = FormationData.FromHt(value as Hashtable ?? throw Missing($"formations.{id}"));
            data.formations[id].userid = id;
        }
        // A table's order differs between processes, and heroes are created in the order of the users.
        var users = Required("users").Values.Cast<object?>().Select(user => UserData.FromHt(user as Hashtable ?? throw Missing("users")));
        foreach (var user in users.OrderBy(user => user.index).ThenBy(user => user.id)) data.users[user.id] = user;
        return data;

        Hashtable Required(string key) => table[key] as Hashtable ?? throw Missing(key);
    }

    public Hashtable ToHt()
    {
        var table = new Hashtable
        {
            ["npcIds"] = npcIds.ToList(),
            ["type"] = type,
            ["scenename"] = scenename,
            ["duanwei"] = duanwei,
            ["units"] = units.ToList(),
            ["effects"] = effects.ToList(),
            ["sounds"] = sounds.ToList(),
            ["skills"] = skills.ToList(),
            ["hiddenNJ"] = hiddenNJ,
            ["bg"] = bg,
            ["otherData"] = otherData,
            ["castleR"] = castleR.ToHt(),
            ["castleL"] = castleL.ToHt(),
            ["userMarges"] = SkillItemData.ToHts(userSkills),
            ["formations"] = ToTable(formations, formation => formation.ToHt()),
            ["users"] = ToTable(users, user => user.ToHt()),
        };
        if (tutorial is not null) table["tutorial"] = tutorial.ToHt();
        if (skillRef is not null) table["skillRef"] = skillRef;
        return table;
    }

    List<int> UserIdsOf(int team) => [.. users.Where(user => user.Value.team == team).Select(user => user.Key)];

    static FormatException Missing(string key) => new($"The fight setup has no valid \"{key}\".");

    static IEnumerable<(int Id, object? Value)> ByUserId(Hashtable table) =>
        table.Cast<DictionaryEntry>().Select(entry => (Id: int.Parse($"{entry.Key}", CultureInfo.InvariantCulture), entry.Value)).OrderBy(entry => entry.Id);

    static Hashtable ToTable<T>(Dictionary<int, T> byUser, Func<T, object> write) => new(byUser.ToDictionary(entry => entry.Key, entry => write(entry.Value)));
}
