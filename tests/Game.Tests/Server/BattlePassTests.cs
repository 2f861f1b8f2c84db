using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class BattlePassTests : ServerTest
{
    const int Medal = 1000350, Season = 5, Free = BattlePass.FreePrize, Advanced = BattlePass.AdvancedPrize;

    [Fact]
    public void A_level_pays_its_prize_once_and_a_new_season_begins_anew()
    {
        var ann = LogIn();
        ann.Grant(Medal, 530);
        Assert.Equal((5, 30), Progress());
        foreach (var (level, prize, season) in new[] { (6, Free, Season), (5, Advanced, Season), (5, 0, Season),
            (0, Free, Season), (-1, Free, Season), (5, Free, Season - 1) })
            ann.Refused("GetWarMakePrize", level, prize, season, 0);

        Assert.Equal(300, ann.Call<Hashtable>("GetWarMakePrize", 1, Free, Season, 0)["coin"]);
        Assert.True(ann.Call<Hashtable>("GetWarMakePrize", 5, Free, Season, 0).ContainsKey("skills"), "the chest's contents");
        ann.Refused("GetWarMakePrize", 1, Free, Season, 0);
        Assert.Equal("1|5", Taken());

        Server.Skip(TimeSpan.FromDays(180));
        ann.Grant(Medal, 100);
        Assert.Equal(((1, 0), ""), (Progress(), Taken()));
        Server.Skip(TimeSpan.FromDays(-180));
        Assert.Equal((1, 0), Progress());

        (int, int) Progress() => ann.Call<Hashtable>("GetWarMakeData") is var pass ? (pass.GetVal("lv", 0), pass.GetVal("progress", 0)) : default;

        string Taken() => ann.Call<Hashtable>("GetWarMakeAwardsStatus").GetVal("prize1", "");
    }
}
