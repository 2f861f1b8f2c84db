/*
 * Reads a fight setup from the server's JSON and checks the resulting `FightDataStruct`, both
 * directly and after writing it to bytes and reading it back. It also checks that broken setups
 * are refused. The game tables are loaded before each test.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public sealed class FightDataStructTests : WorldTest
{
    /// <summary>
    /// The entries disagree or leave gaps on purpose: the formation under 1234 claims user 9,
    /// `castleL` is missing, and the user with index 2 comes first.
    /// </summary>
    const string FromServer = """
        {"npcIds": [-1], "type": "1v1", "castleR": {"level": 3, "skin": 179001, "com_tb": [{"comid": 7000, "comlv": 4}]},
         "formations": {"1234": {"userid": 9, "roleid": 100005, "skills": "0,20055"}}, "userMarges": {"1234": [{"skillid": 20055, "skilllv": 6}]},
         "users": {"a": {"id": -1, "index": 2, "is_npc": true}, "b": {"id": 1234, "index": 1, "team": 1, "continuewin": 4}}}
        """;

    public FightDataStructTests() => GameTables.Load();

    [Fact]
    public void The_table_of_the_server_is_read_and_survives_a_file()
    {
        var read = FightDataStruct.FromHt(HashtableTool.JsonToHashtable(FromServer)!);
        using var writer = new QelStreamWriter();
        using var reader = new QelStreamReader(writer.ObjectToBytes(read.ToHt()));

        foreach (var data in new[] { read, FightDataStruct.FromHt((Hashtable)reader.ReadObject()!) })
        {
            var formation = data.formations[1234];
            // Ordered by `index`, not by place in the JSON.
            Assert.Equal([1234, -1], data.idList);
            Assert.Equal([-1], data.GetRightUserIds());
            // The key 1234 wins over the inner `userid` of 9, and `originalskills` does not repeat
            // the text sent as `skills`.
            Assert.Equal((1234, 0f, 1f, "80021,20010,20032"), (formation.userid, formation.hp_strength, formation.npc_hp_rate, formation.originalskills));
            // The missing left castle gets skin 179000.
            Assert.Equal((179000, 179001, 4), (data.castleL.skin, data.castleR.skin, data.castleR.com_tb[0].comlv));
            Assert.Equal((6, 4, true), (data.userSkills[1234][0].skilllv, data.users[1234].winningStreak, data.users[-1].isNpc));
        }
    }

    /// <summary>
    /// Each row spoils one fragment: two rename a key, one uses a key that is no number, and one
    /// puts a number where a user table belongs. The fragment must match `FromServer` exactly, or
    /// nothing is replaced.
    /// </summary>
    [Theory]
    [InlineData("\"npcIds\"", "\"x\"")]
    [InlineData("\"userMarges\"", "\"x\"")]
    [InlineData("\"formations\": {\"1234\"", "\"formations\": {\"me\"")]
    [InlineData("\"users\": {", "\"users\": {\"c\": 5, ")]
    public void A_table_that_is_no_fight_setup_is_refused(string good, string bad) =>
        Assert.Throws<FormatException>(() => FightDataStruct.FromHt(HashtableTool.JsonToHashtable(FromServer.Replace(good, bad))!));
}
