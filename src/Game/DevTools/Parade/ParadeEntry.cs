namespace Keepfall.Game;

/// <summary>A hero, a skill or a castle part that the parade can show.</summary>
public sealed record ParadeEntry(int Id, ParadeEntry.Kinds Kind, string Name)
{
    public enum Kinds
    {
        Hero,
        Skill,
        Part,
    }

    /// <summary>Heroes, then skills, then parts, each by id. The tables must be loaded.</summary>
    public static List<ParadeEntry> All() =>
    [
        .. Of(Kinds.Hero, GamePara.nfrole.Values),
        .. Of(Kinds.Skill, GamePara.nfskill.Values),
        .. Of(Kinds.Part, GamePara.castle_parts.Values),
    ];

    /// <summary>The entries that a word of the command line names: an id, a range such as 30000-30999, or "hero", "skill" or "part".</summary>
    public static List<ParadeEntry> Named(string word) => All().FindAll(entry => word.Split('-') switch
    {
        [var first, var last] => int.TryParse(first, out var from) && int.TryParse(last, out var to) && entry.Id >= from && entry.Id <= to,
        _ => word == $"{entry.Id}" || word.Equals($"{entry.Kind}", StringComparison.OrdinalIgnoreCase),
    });

    static IEnumerable<ParadeEntry> Of(Kinds kind, IEnumerable<System.Collections.Hashtable> rows) =>
        rows.Select(row => new ParadeEntry(row.GetVal("id", 0), kind, row.GetVal("name", "")!)).OrderBy(static entry => entry.Id);
}
