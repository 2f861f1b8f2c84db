using System.Text.RegularExpressions;

namespace Keepfall.Game.Tests;

public sealed partial class FieldNameTests
{
    /// <summary>Fields that only other servers, channels or the host's settings give.</summary>
    static readonly string[] fromElsewhere =
    [
        "bar_img", "box_muji", "buy_max_number", "clan_panel_info_castle_scale", "coin_day_str", "collect_replays", "community_host", "community_key",
        "exchange_num", "falldown", "is_endtime", "lasttime", "latticeshowsizex", "latticeshowsizey", "latticesizex", "latticesizey", "official_picture",
        "passtime", "pay_order_address", "pivotx", "pivoty", "prize_type", "pve_endless_score_", "random_card", "require_real_name", "right_conner_mark_str",
        "seetime", "showcountdown", "unlock2v2", "warkey_day_str", "warmakes",
    ];

    /// <summary>A record without the field gives the fallback, so a slip of the pen would never show.</summary>
    [Fact]
    public void Every_field_that_code_reads_from_records_is_written_somewhere()
    {
        HashSet<string> read = [], written = [.. fromElsewhere];
        foreach (var code in ProjectFiles.In("src", "*.cs").Select(File.ReadAllText))
        {
            read.UnionWith(Reading().Matches(code).Select(static reading => reading.Groups[1].Value));
            written.UnionWith(WordsOf(Reading().Replace(code, "")));
        }
        foreach (var table in ProjectFiles.In("content", "*.json")) written.UnionWith(WordsOf(File.ReadAllText(table)));
        Assert.Empty(read.Except(written));
    }

    static IEnumerable<string> WordsOf(string text) => Word().Matches(text).Select(static word => word.Value);

    [GeneratedRegex("""(?:GetVal(?:List)?(?:<[^>]*>)?|\.(?:Int|Text|Ints|Float|Has))\("(\w+)"(?=[,)])""")]
    private static partial Regex Reading();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
