/*
 * Makes deliberate mistakes in a copy of the project's own tables and checks that the build
 * reports them with the right message and file. The copy is made once and shared by the tests of
 * the class, so a test must put back the text it changed before the next one runs. A test reads
 * the text from the project, writes a changed version into the copy, builds, restores the text and
 * only then compares the errors.
 */
using System.Text.RegularExpressions;
using Keepfall.ContentBuilder;

namespace Keepfall.Content.Tests;

/// <summary>
/// xUnit makes one Copy for the class and hands it to a new TableTests for each case. Cases of one
/// class run one after another, which is what allows them to change the same files.
/// </summary>
public sealed class TableTests(TableTests.Copy copy) : IClassFixture<TableTests.Copy>
{
    /// <summary>The project's own tables, to make mistakes in.</summary>
    public sealed class Copy : IDisposable
    {
        public ContentFolder Content { get; } = new();

        /// <summary>
        /// Copying all tables is done once because a rule may compare several of them: a mistake in
        /// one file can only be found if the tables it refers to are there as well.
        /// </summary>
        public Copy()
        {
            // The paths stay relative to the sources, so that a file has the same place, such as
            // tables/items/shop_conf.json, in the copy and in the project.
            foreach (var file in Directory.EnumerateFiles(Path.Combine(ProjectContent.Sources, "tables"), "*", SearchOption.AllDirectories))
                Content.Write(Path.GetRelativePath(ProjectContent.Sources, file), File.ReadAllText(file));
        }

        public void Dispose() => Content.Dispose();
    }

    /// <summary>
    /// A case gives a table without folder and ending, a text that stands in it, what takes its
    /// place, and a part of the expected message. Some cases lie just beyond a limit that the real
    /// table keeps: of 4350 health two thirds are 2900, which is the damage in the table, and 4100
    /// is too much. Others break a link between tables, such as a hero's id that no other row has.
    /// When a table changes, its cases may need a new text to replace.
    /// </summary>
    [Theory]
    [InlineData("heroes/roletemplate", "\"id\": 100002", "\"id\": 100001", "id 100001 is there already")]
    [InlineData("items/shop_conf", "\"buy_some\"", "\"buysome\"", "the columns differ")]
    [InlineData("heroes/roletemplate", "\"3,540\"", "\"1,540\"", "a hero needs a price in hero fragments")]
    [InlineData("heroes/roleskin", "\"roleid\": 100001", "\"roleid\": 100099", "roleid names 100099, which isn't in roletemplate")]
    [InlineData("systems/system_unlock", "\"id\": 66", "\"id\": 68", "system_unlock needs 66")]
    [InlineData("texts", "\"862\":", "\"8620\":", "there is no text 862: CastleChallageSpecialCard shows it")]
    [InlineData("items/item_conf", "\"ticket-pair\"", "\"ticket-single\"", "the picture ticket-single is already that of item 1000501")]
    [InlineData("items/item_conf", "\"点券\"", "\"\"", "the item has no name")]
    [InlineData("items/shop_libao", "1000100,3000", "1000100,0", "1000100,0 isn't an item and a count")]
    [InlineData("trees/10201", "\"endid\": 1", "\"endid\": 7", "the transition from -1 to 7 leads nowhere")]
    [InlineData("trees/10201", "\"1\": {", "\"start\": {", "start is no id of a node")]
    [InlineData("trees/10201", "\"1\": {", "\"5\": {\"id\": 5, \"class\": \"NFAChildActionTree\", \"params\": {\"子树的起始ID\": 6}}, \"1\": {",
        "the node 5 runs 6, which isn't there")]
    [InlineData("trees/10201", "JS_10201", "JS_1", "names JS_1, which is no unit")]
    [InlineData("trees/10201", "\"1\": {", "\"-2\": {\"id\": -3, \"class\": \"NFA_Exit\"}, \"1\": {", "its exit, the node -2, is missing")]
    [InlineData("trees/10201", "\"1\": {", "\"-2\": {\"class\": \"NFA_Entry\"}, \"1\": {", "the node -2 must be an NFA_Exit")]
    [InlineData("trees/10201", "{\"class\": \"NFCL_CustomVector3\"}", "{}", "there is no NFCollecterBase")]
    [InlineData("trees/JS_30260", "NFCL_CustomUnit", "NFCL_CustomInt", "collideToUnitBBName of NFT_OnCollde sets a NFUnitInfo, but 目标 is a NFCL_CustomInt")]
    [InlineData("trees/BF_00000", "\"opera\": \"小于\"", "\"opera\": 9", "9 is no opera of NFCD_Float")]
    [InlineData("trees/BF_00000", "\"opera\": \"小于\"", "\"opera\": \"less\"", "opera of NFCD_Float must be a MyOperation: 大于, 小于")]
    [InlineData("trees/YP_30069", "\"targetUnit\": \"主人\"", "\"targetUnit\": \"hero\"", "hero can't be sent")]
    [InlineData("trees/YP_30069", "\"timed\"", "\"timid\"", "there is no file trees/timid.json")]
    [InlineData("trees/JS_31010", "{\"listenKey\": \"Destroy\"}", "{}", "NFT_OnNoticeEvent needs its listenKey")]
    [InlineData("trees/YP_02050", "NFA_WaitTime", "NFA_WaitTme", "there is no NFAction NFA_WaitTme, did you mean NFA_WaitTime?")]
    [InlineData("trees/YP_02050", "waitTime", "waitTme", "NFA_WaitTime has no parameter waitTme, did you mean waitTime?")]
    [InlineData("trees/YP_02050", "\"waitTime\": \"", "\"waitTime\": \"2**", "is no expression")]
    [InlineData("trees/YP_02050", "<Complete>&有英雄集合", "<Complete>&(有英雄集合", "\"<Complete>&(有英雄集合\" is no expression")]
    [InlineData("trees/YP_02050", "<Complete>&有英雄集合", "<Complete>&没英雄集合", "there is no condition 没英雄集合, did you mean 有英雄集合?")]
    [InlineData("trees/YP_02050", "<Complete>&有英雄集合", "<Complete>&有英雄集合&!有英雄集合", "a ! negates all before it too")]
    [InlineData("battle/nfarrow", "\"speed\": 8.5", "\"speed\": 0", "speed must be above 0")]
    [InlineData("battle/nfarrow", "\"attack\": 95", "\"attack\": \"much\"", "attack must be a number, not \"much\"")]
    [InlineData("ranks/box_config", "\"mincoin\": 75", "\"mincoin\": \"some\"", "mincoin must be a number, not \"some\"")]
    [InlineData("battle/nfskilllvuprate", "<TABLE>.attack.", "<TABLE>.atack.", "JS_10201 has no column atack")]
    [InlineData("skills/skilltemp", "\"assistdata\": \"8.5,1.6,", "\"assistdata\": \"9,1.6,", "assistdata must begin with 8.5,1.6,")]
    [InlineData("skills/skilltemp", "\"category\": 4", "\"category\": 6", "category must be from 1 to 5")]
    [InlineData("skills/skilltemp", "\"aimtype\": 3", "\"aimtype\": 12", "aimtype must be from 1 to 9")]
    [InlineData("skills/skilltemp", "\"value\": \"250\"", "\"value\": \"40\"", "unlock_type must be 3 and value 250, as duanweiunlock says")]
    [InlineData("trees/20052", "\"skillTargetPos\": \"targetPos\"", "\"skillTargetPos\": \"targetPs\"", "has a value targetPs, did you mean targetPos?")]
    [InlineData("trees/20052", ", \"needSync\": true", "", "NFA_SimpleShoot makes a unit, so it needs needSync")]
    [InlineData("trees/20052", "{\"arrows\": [\"JS_20052\"]}", "{}", "node 1 must list JS_20052 under depend")]
    [InlineData("skills/skilluiinfo", "{JS_20012.attack}", "{JS_20012.atack}", "there is no unit or skill JS_20012 with a column atack")]
    [InlineData("skills/skilluiinfo", "{JS_20012.attack}", "95,104", "don't write the number")]
    [InlineData("modes/challenge_level_conf", "8,515", "8,615", "prize must name the 268 coins")]
    [InlineData("exploration/enemy_castle", "\"x\": 5, \"id\": 7000", "\"x\": 6, \"id\": 7000", "part 7000 at 6,0 overlaps another part")]
    [InlineData("ranks/duanweitb", "\"0~100\"", "\"0~90\"", "weiwang must go on from 90")]
    [InlineData("exploration/pve_guanka_conf", "\"monster_info\": \"", "\"monster_info\": \"999,", "must have 16 fields")]
    [InlineData("exploration/pve_guanka_conf", "0.6*0*0,11,", "0.6*0*0,12,", "beyond the right edge")]
    [InlineData("exploration/pve_guanka_conf", "\"player_life\": \"1\"", "\"player_life\": \"\"", "player_life must be above 0")]
    [InlineData("exploration/pve_guanka_conf", "\"1,2,3,4\"", "\"1,2,11,3,4\"", "one condition that wins")]
    [InlineData("exploration/pve_monster_nefsrvent", "\"0,3.5\"", "\"0,3.5|3\"", "must have equally many entries")]
    [InlineData("exploration/pve_monster_nefsrvent", "\"2,attack,1,", "\"2,attack,99,", "needs a row of pve_attack_trail first")]
    [InlineData("exploration/pve_monster_nefsrvent", "\"3,2,1\"", "\"9,2,1\"", "attack_role names 9")]
    [InlineData("exploration/pve_monster_nefsrvent", "\"0,2,5|", "\"1,2,5|", "the first bracket must start at 0")]
    [InlineData("exploration/pve_monster_nefsrvent", ",0.1,0,1,,,,2,0.6", ",0.1,0,1,,,,-1,0.6", "or it never ends")]
    [InlineData("exploration/pve_monster_nefsrvent", "\"death_time\": 600", "\"death_time\": 0", "or it dies at once")]
    [InlineData("modes/challenge_level_conf", "\"gold_show\": 2", "\"gold_show\": 5", "above the coins of a drop")]
    [InlineData("castle-challenge/castlecore_conf", "\"path\": 1", "\"path\": 9", "needs a path from 0 to 6")]
    [InlineData("castle-challenge/castlecore_conf", "\"5,4|", "\"5,14|", "part 7103 can't stand at 5,14")]
    [InlineData("world-map/bigmap_goods", "\"type_id\": 45", "\"type_id\": 99", "type_id names 99")]
    [InlineData("world-map/bigmap_castle", "1000100,30|60", "1000100,30", "reward must be an item, its count and up to 60 minutes")]
    [InlineData("world-map/bigmap_goods", "\"type\": 2, \"type_id\": 21", "\"type\": 2, \"type_id\": 1", "the guard can be driven round")]
    [InlineData("world-map/bigmap_fightset", "\"role\": \"155,3,2\"", "\"role\": \"155,3,2;156,3,2\"", "each lord needs a part 7999")]
    [InlineData("world-map/bigmap_event", "\"prize\": \"1000200\"", "\"prize\": \"\"", "an event has a prize if")]
    [InlineData("training/tutorialtasktemp", "31010,2900", "31010,4100", "more than two thirds of the 4350 health")]
    [InlineData("training/challenge_novice", "\"2|6|10\"", "\"2|6\"", "text and talk_time must have as many parts")]
    [InlineData("training/challenge_novice", "player,10100", "player,10190", "player,10190 is no card of its hero")]
    [InlineData("training/xin_yindao", "\"value\": \"103\"", "\"value\": \"193\"", "value names 193")]
    [InlineData("training/novice_words", "\"line\": \"这个对手有点弱。", "\"line\": \"这个对手很强。", "no guide says")]
    [InlineData("parameters", "\"needAnger\": \"100\"", "\"needAnger\": \"0\"", "needAnger must be above 0")]
    [InlineData("parameters", "\"-20,24,14,-7\"", "\"-20\"", "move_deadline can't be read")]
    [InlineData("skills/skilltemp", "\"ai\": \"charged\"", "\"ai\": \"changed\"", "ai: \"changed\" is none of")]
    [InlineData("parameters", "\"level_gold\": \"5,5000\"", "\"level_gold\": \"5\"", "parameter level_gold = 5")]
    [InlineData("texts", "|一起垒砖攻城", "，{0}", "the game doesn't fill {0}")]
    public void A_mistake_is_found_in_its_file(string file, string right, string wrong, string message)
    {
        var path = $"tables/{file}.json";
        // Read from the project and not from the copy, so the text to restore is the real one.
        var text = File.ReadAllText(Path.Combine(ProjectContent.Sources, path));
        // Without this check a case whose text has gone from the table would change nothing, and
        // would fail later with a misleading result.
        Assert.Contains(right, text);
        // Escape takes the text literally, since many cases hold signs such as | or { that mean
        // something in a pattern. The 1 limits the change to the first place, as string.Replace
        // can't, so a value that occurs in many rows goes wrong in one. The new text is still read
        // as a replacement pattern, in which a $ would have a meaning.
        var full = copy.Content.Write(path, new Regex(Regex.Escape(right)).Replace(text, wrong, 1));
        var errors = copy.Content.Build();
        // Restored before the checks, because a failed check throws and would leave the mistake to
        // the cases that follow.
        copy.Content.Write(path, text);
        // One mistake may break several rules, so other errors are allowed beside the expected
        // one. It must name the changed file and have a line, except in parameters, where an error
        // may come without one.
        Assert.Contains(errors, error => error.Message.Contains(message) && error.File == full && (error.Line > 0 || file == "parameters"));
        // A build with errors must not write the finished tables. This also relies on earlier
        // cases having left none in the shared output.
        Assert.False(File.Exists(Path.Combine(copy.Content.Output, "tables")));
    }

    /// <summary>
    /// The parsed numbers keep their kinds: 1 becomes an int and 2.5 a float, and the comma after
    /// it adds no third entry.
    /// </summary>
    [Fact]
    public void Comments_and_a_comma_after_the_last_value_do_no_harm() =>
        Assert.Equal(new object[] { 1, 2.5f }, DataNode.Parse("{\"waves\": [1, 2.5,], // two\n}"u8.ToArray()).ToTable()["waves"]);

    /// <summary>The level's unknown condition and the part's shape keep other rules from reading what names them.</summary>
    [Fact]
    public void Mistakes_of_several_rules_come_together_and_each_once()
    {
        (string File, string Right, string Wrong, string Message)[] mistakes =
        [
            ("exploration/pve_guanka_conf", "\"end_task\": \"", "\"end_task\": \"9999,", "end_task names 9999"),
            ("castle/castle_parts", "\"cells\": \"0,", "\"cells\": \"o,", "cells or cost can't be read"),
            ("battle/nfarrow", "\"attack\": 95", "\"attack\": \"much\"", "attack must be a number"),
            ("ranks/duanweitb", "\"0~100\"", "\"0~90\"", "weiwang must go on from 90"),
            ("items/shop_libao", "1000100,3000", "1000100,0", "isn't an item and a count"),
        ];
        // ToArray reads the texts now; they are needed twice, to make the mistakes and to undo
        // them.
        var texts = mistakes.Select(mistake => File.ReadAllText(Path.Combine(ProjectContent.Sources, $"tables/{mistake.File}.json"))).ToArray();
        // Zip is lazy, so without ToArray the wrong files wouldn't be written before the build.
        // Each mistake has a file of its own, so no write undoes another.
        var files = mistakes.Zip(texts, (mistake, text) =>
            copy.Content.Write($"tables/{mistake.File}.json", new Regex(Regex.Escape(mistake.Right)).Replace(text, mistake.Wrong, 1))).ToArray();
        // One build sees the five mistakes together; an early stop at the first of them would show
        // up below.
        var errors = copy.Content.Build();
        // As in the test above, the tables are put back before anything is compared.
        foreach (var (mistake, text) in mistakes.Zip(texts)) copy.Content.Write($"tables/{mistake.File}.json", text);
        // Both lists are sorted, so the order of the rules doesn't matter. As the lists must be
        // equal in length too, each file has exactly one error: a missing one fails, and so does
        // one reported twice or a further one that merely follows from it.
        Assert.Equal(files.Order(), errors.Select(error => error.File).Order());
        // The files alone don't show that the right rule spoke, so the messages are looked for as
        // well.
        Assert.All(mistakes, mistake => Assert.Contains(errors, error => error.Message.Contains(mistake.Message)));
    }
}
