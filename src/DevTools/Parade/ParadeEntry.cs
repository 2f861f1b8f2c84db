namespace Keepfall.Game;

/// <summary>A hero, a skill, a castle part, a scene unit or a monster that the parade can show.</summary>
public sealed record ParadeEntry(int Id, ParadeEntry.Kinds Kind, string Name)
{
    public enum Kinds
    {
        Hero,
        Skill,
        Part,
        Scene,
        Monster,
    }

    /// <summary>Units that belong to neither side and that the fight itself starts. Their id in the parade is the number in the name.</summary>
    static readonly string[] sceneUnits =
    [
        "YP_00150", "Range_00400", "YP_00511", "YP_00512", "YP_00513", "YP_00514", "YP_00515", "YP_00516", "YP_00517", "YP_00518", "YP_99999",
    ];

    /// <summary>Skills of the stages' enemies and of the raid's beast, which heroes can't cast. `./play levels stage 210`, 305 and `raid` show them.</summary>
    static readonly int[] ofEnemies = [45102, 45103, 45120, 99901, 99902, 99903, 99904, 99905, 99906, 99910, 99911, 99912];

    /// <summary>The template id of a scene unit.</summary>
    public string? Unit { get; init; }

    /// <summary>Heroes, then skills, then parts, then scene units, then monsters, each by id. The tables must be loaded.</summary>
    public static List<ParadeEntry> All() =>
    [
        .. Of(Kinds.Hero, GamePara.nfrole.Values),
        .. Of(Kinds.Skill, GamePara.nfskill.Values).Where(static skill => !ofEnemies.Contains(skill.Id)),
        .. Of(Kinds.Part, GamePara.castle_parts.Values),
        .. sceneUnits.Select(static unit =>
            new ParadeEntry(int.Parse(unit.Split('_')[1]), Kinds.Scene, GamePara.GetNFConfig(NFAssetType.Unit, unit).GetVal("name", "")!) { Unit = unit }),
        .. Of(Kinds.Monster, GamePara.pveMonster.Values.Where(static row => row.GetVal("action_name", "").Length > 0)),
    ];

    /// <summary>
    /// The entries that a word of the command line names: an id, a range such as 30000-30999, or "hero", "skill", "part", "scene" or "monster".
    /// </summary>
    public static List<ParadeEntry> Named(string word) => All().FindAll(entry => word.Split('-') switch
    {
        [var first, var last] => int.TryParse(first, out var from) && int.TryParse(last, out var to) && entry.Id >= from && entry.Id <= to,
        _ => word == $"{entry.Id}" || word.Equals($"{entry.Kind}", StringComparison.OrdinalIgnoreCase),
    });

    static IEnumerable<ParadeEntry> Of(Kinds kind, IEnumerable<System.Collections.Hashtable> rows) =>
        rows.Select(row => new ParadeEntry(row.GetVal("id", 0), kind, row.GetVal("name", "")!)).OrderBy(static entry => entry.Id);
}
