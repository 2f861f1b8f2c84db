/*
 * Searches the project's source and content for names of record fields that are read but occur
 * nowhere else. The lines of code are collected first, then the set of all words outside such
 * reads, and each field read is looked up in that set. Fields missing there must be listed in
 * fromElsewhere, and each name listed must still be missing, so the list has to match exactly.
 */
using System.Text.RegularExpressions;
using Keepfall.ContentBuilder;

namespace Keepfall.Game.Tests;

public sealed partial class FieldNameTests
{
    /// <summary>Fields that only other servers, channels or the host's settings give.</summary>
    static readonly string[] fromElsewhere =
    [
        "bar_img", "box_muji", "buy_max_number", "clan_panel_info_castle_scale", "coin_day_str", "collect_replays", "community_host", "community_key", "duchy",
        "exchange_num", "falldown", "is_endtime", "lasttime", "latticeshowsizex", "latticeshowsizey", "latticesizex", "latticesizey", "official_picture",
        "passtime", "pay_order_address", "pivotx", "pivoty", "prize_type", "random_card", "require_real_name", "right_conner_mark_str", "seetime",
        "showcountdown", "spasticity", "unlock2v2", "warkey_day_str", "warmakes",
    ];

    /// <summary>A record without the field gives the fallback, so a slip of the pen would never show.</summary>
    [Fact]
    public void Every_field_that_code_reads_from_records_is_written_somewhere()
    {
        // Lines that hold only a comment are left out, so a field mentioned there does not count
        // as written. Index starts at 0, hence the + 1 for the line number.
        var code = (from file in ProjectFiles.In("src", "*.cs")
                    from line in File.ReadLines(file).Index()
                    where !Comment().IsMatch(line.Item)
                    select (Place: $"{Path.GetRelativePath(ProjectContent.Root, file)}({line.Index + 1})", Text: line.Item)).ToList();
        // The reads are cut out first, or each would count as its own writing. Any other word in
        // code or JSON is enough, even a variable of that name.
        var written = code.Select(static line => Reading().Replace(line.Text, "")).Concat(ProjectFiles.In("content", "*.json").Select(File.ReadAllText))
            .SelectMany(static text => Word().Matches(text), static (_, word) => word.Value).ToHashSet();
        // The lookup has the key true for fields in fromElsewhere and false for those nobody
        // accounts for.
        var unwritten = (from line in code
                         from reading in Reading().Matches(line.Text)
                         let field = reading.Groups[1].Value
                         where !written.Contains(field)
                         select (line.Place, Field: field)).ToLookup(reading => fromElsewhere.Contains(reading.Field));

        Assert.True(!unwritten.Contains(false), $"""
            Nothing writes what these lines read. Spell it as the table or the server does. If it comes from another server, add it to {nameof(fromElsewhere)}.
            {string.Join('\n', unwritten[false].Select(static reading => $"{reading.Place} reads \"{reading.Field}\""))}
            """);
        // One that is written by now would hide the next slip.
        Assert.Empty(fromElsewhere.Except(unwritten[true].Select(static reading => reading.Field)));
    }

    /// <summary>
    /// Matches, for example, GetVal&lt;int&gt;("id") and captures id. The name must be a whole
    /// literal followed by a comma or bracket, so names put together at run time are not checked.
    /// </summary>
    [GeneratedRegex("""(?:GetVal(?:List)?(?:<[^>]*>)?|\.(?:ContainsKey|Float|Has|Ids|Int|Ints|Number|Prizes|Text))\("(\w+)"(?=[,)])""")]
    private static partial Regex Reading();

    [GeneratedRegex(@"^\s*//")]
    private static partial Regex Comment();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
