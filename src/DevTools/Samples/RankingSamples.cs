/*
 * Builds made-up ranking records and loads them into row, guild, camp, prize and portrait views.
 * Somebody derives a player from an index, so that neighbouring rows differ predictably, and
 * Places describes the prizes for a span of ranks. OnStart enters the sample player before it
 * loads the views.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Fills the rows of rankings, for the studio.</summary>
public sealed class RankingSamples : Component
{
    static readonly string[] names = ["云朵将军", "小石匠阿布", "麦芽糖", "爱睡觉的大铁皮罐头"];

    public RankPlayerTemp[] players = [];
    public RankUnionTemp guild = null!;
    public AllRank camps = null!;
    public RankAwardPanel prizes = null!;
    public FamousMan famousMan = null!;

    protected override void OnStart()
    {
        SamplePlayer.Enter();
        foreach (var (i, row) in players.Index()) row.Load(Somebody(i));
        // Loads the last row a second time, now with a fractional "rank_num". With five rows it
        // changes from rank 5 to rank 6. The array must not be empty.
        players[^1].Load(new Hashtable(Somebody(players.Length)) { ["rank_num"] = .42f });
        guild.Load(new Hashtable { ["rank"] = 2, ["guild_id"] = 1, ["name"] = "石墙公国", ["icon"] = "1", ["weiwang"] = 5210 });
        camps.Load([.. Enumerable.Range(0, 30).Select(Somebody)]);
        prizes.Load([Places(1, 1, "1000200,30"), Places(2, 5, "1000200,20"), Places(6, 999, "1000100,500")], ofCamp: true, myRank: 3);
        famousMan.Load(new() { ["name"] = names[0], ["point"] = 4216 }, 1);
    }

    /// <summary>
    /// Index 5, for example, gives rank 6, the second name, head 3002, 3851 "weiwang", score 156
    /// and camp "right". Even indexes go left, so the 30 camp records split evenly.
    /// </summary>
    static Hashtable Somebody(int index) => new()
    {
        ["rank"] = index + 1, ["userid"] = 20000 + index, ["uid"] = 20000 + index, ["name"] = names[index % names.Length], ["head"] = 3002 + index % 5,
        ["headbox"] = 4001, ["weiwang"] = 4216 - 73 * index, ["score"] = 186 - 6 * index, ["camp"] = index % 2 == 0 ? "left" : "right",
    };

    static Hashtable Places(int first, int last, string prizes) =>
        new() { ["left"] = first, ["right"] = last, ["win_rewards"] = prizes, ["fail_rewards"] = "1000100,300" };
}
