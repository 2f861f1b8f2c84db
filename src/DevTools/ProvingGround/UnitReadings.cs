/*
 * Turns the state of a unit into the lines of the inspector's pages. The methods settle titles,
 * marks and order when a page is enumerated, whereas columns, statuses and filters are read
 * through functions each time a value is asked for. Lines for buffs and contacts also carry a
 * click that makes the other unit the ground's Chosen one.
 */
namespace Keepfall.Game;

/// <summary>The lines that the unit inspector shows.</summary>
static class UnitReadings
{
    static readonly (string Title, string Layer)[] kinds =
        [("Stages", "Stage"), ("Heroes", "Role"), ("Shots", "Arrow"), ("Servants", "Servant"), ("Areas", "RangeItem")];

    /// <summary>The unit's collecters, marked, and then the columns of its row.</summary>
    public static IEnumerable<Reading> Values(TestUnit of)
    {
        // Names that have a collecter are left out, as they are listed before the columns, and so
        // are NFExt values. A Hashtable has no order of its own, so the names are sorted.
        var columns = of.Unit.info.Keys.Cast<string>().Where(name => !of.Unit.HasCollecter(name) && of.Unit.info[name] is not NFExt).Order();
        return
        [
            .. of.Unit.collecters.Keys.Select(name => new Reading(name, () => of.Unit.GetObjP(name), Marked: true)),
            .. columns.Select(name => new Reading(name, () => of.Unit.GetObjP(name))),
        ];
    }

    /// <summary>All statuses, those that differ from their defaults first.</summary>
    public static IEnumerable<Reading> Statuses(TestUnit of) =>
        StatusKind.All.Select(kind => new Reading(kind.Title, () => of.Unit.GetStatusP(kind.Type), Marked: !kind.Default.Equals(of.Unit.GetStatusP(kind.Type))))
            .OrderByDescending(static reading => reading.Marked);

    public static IEnumerable<Reading> Buffs(TestUnit of, ProvingGround ground) =>
        from other in ground.Units
        where other.Unit is NFBuff { Active: true } buff && buff.addToUnitInfo == of.Unit.GetInfo()
        select new Reading(other.Title, static () => "buff", Marked: true, Open: () => ground.Chosen = other);

    /// <summary>The units that it touches or that touch it, and then the kinds of units that its collider detects.</summary>
    public static IEnumerable<Reading> Contacts(TestUnit of, ProvingGround ground)
    {
        // A unit without a collider gets an empty page.
        if (of.Body is not { } body) yield break;
        foreach (var other in ground.Units)
        {
            if (other.Body is not { } its) continue;
            // Each collider keeps its own list of contacts, so both directions are checked. If
            // only the selected unit detects the other, the other "is touched"; with the other one
            // selected, the same contact reads "touches it".
            var contact = (Touches(body, its), Touches(its, body)) switch
            {
                (true, true) => "touch each other",
                (true, false) => "is touched",
                (false, true) => "touches it",
                _ => null,
            };
            if (contact is not null) yield return new(other.Title, () => contact, Marked: true, Open: () => ground.Chosen = other);
        }
        yield return new("Looks for contacts", () => body.node != 0);
        foreach (var (title, layer) in kinds)
            yield return new($"{title} it may touch", () => Sides(body.filter, layer) is { Length: < 3 } some ? some : "all");
    }

    /// <summary>
    /// The list of an inactive collider is ignored, so an ended unit touches nothing.
    /// </summary>
    static bool Touches(NFCollider body, NFCollider other) => body.Active && body.lastColliders.Contains(other);

    /// <summary>
    /// A layer's name is the first letter of the side and the kind: Left and Role give "LRole". If
    /// that layer had number 9, bit 9 of the filter would decide.
    /// </summary>
    static string[] Sides(uint filter, string layer) => [.. Enum.GetNames<TeamType>().Where(side => (filter >> Layers.Number(side[0] + layer) & 1) != 0)];
}
