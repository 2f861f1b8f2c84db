/*
 * Builds the pages that the inspector shows, each as a lazy sequence of readings about one unit.
 * Most values are functions that ask the unit again when evaluated, while titles, marks and order
 * are settled when the sequence is run through. Buffs and Contacts also go through the other units
 * on the ground, and a click on such a reading chooses that unit.
 */
namespace Keepfall.Game;

/// <summary>What there is to read about a unit.</summary>
static class UnitReadings
{
    /// <summary>
    /// Title is for the reader; Layer is the layer's name without the letter of its side.
    /// </summary>
    static readonly (string Title, string Layer)[] kinds = [("Stages", "Stage"), ("Heroes", "Role"), ("Shots", "Arrow"), ("Servants", "Servant"), ("Areas", "RangeItem")];

    /// <summary>Its named values; marked are those of its own, the others come from its row.</summary>
    public static IEnumerable<Reading> Values(TestUnit of) =>
        of.Unit.collecters.Keys.Select(name => new Reading(name, () => of.Unit.GetObjP(name), Marked: true))
            .Concat(of.Unit.info.Keys.Cast<string>().Where(name => !of.Unit.HasCollecter(name) && of.Unit.info[name] is not NFExt).Order().Select(name => new Reading(name, () => of.Unit.GetObjP(name))));

    /// <summary>First those that something has changed.</summary>
    public static IEnumerable<Reading> Statuses(TestUnit of) =>
        StatusKind.All.Select(kind => new Reading(kind.Title, () => of.Unit.GetStatusP(kind.Type), Marked: !kind.Default.Equals(of.Unit.GetStatusP(kind.Type))))
            .OrderByDescending(static reading => reading.Marked);

    /// <summary>
    /// A buff is a unit of its own, so those on this unit are found by going through the ground for
    /// active buffs attached to its record.
    /// </summary>
    public static IEnumerable<Reading> Buffs(TestUnit of, ProvingGround ground) =>
        from other in ground.Units
        where other.Unit is NFBuff { Active: true } buff && buff.addToUnitInfo == of.Unit.GetInfo()
        select new Reading(other.Title, static () => "buff", Marked: true, Open: () => ground.Chosen = other);

    /// <summary>Whom it touches, who touches it, and whom it may touch at all.</summary>
    public static IEnumerable<Reading> Contacts(TestUnit of, ProvingGround ground)
    {
        if (of.Body is not { } body) yield break;
        foreach (var other in ground.Units)
        {
            if (other.Body is not { } its) continue;
            // Each collider keeps its own list of contacts, so one can touch the other without
            // being touched back; both directions are asked.
            var (touches, touched) = (Touches(body, its), Touches(its, body));
            if (touches || touched) yield return new(other.Title, () => touches ? touched ? "touch each other" : "is touched" : "touches it", Marked: true, Open: () => ground.Chosen = other);
        }
        yield return new("Looks for contacts", () => body.node != 0);
        // Three sides or more are told as "all"; fewer are listed, and none gives an empty list.
        foreach (var (title, layer) in kinds)
            yield return new($"{title} it may touch", () => Sides(body.filter, layer) is { Length: < 3 } some ? some : "all");
    }

    /// <summary>
    /// The last contacts of an inactive collider don't count.
    /// </summary>
    static bool Touches(NFCollider body, NFCollider other) => body.Active && body.lastColliders.Contains(other);

    /// <summary>
    /// The first letter of a side and the layer make the layer's name: Left and "Role" give
    /// "LRole". If that layer had number 9, Left would be listed when bit 9 of the filter is set.
    /// </summary>
    static string[] Sides(uint filter, string layer) => [.. Enum.GetNames<TeamType>().Where(side => (filter >> Layers.Number(side[0] + layer) & 1) != 0)];
}
