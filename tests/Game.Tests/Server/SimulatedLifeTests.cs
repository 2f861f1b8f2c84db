using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>The first evenings of a simulated player, who does whatever is open. A call that the server refuses ends them with an error.</summary>
public class SimulatedLifeTests : WorldTest
{
    [Fact]
    public void A_player_gets_on_and_finds_more_to_do()
    {
        ServerTest.OpenTables();
        using var life = new SimulatedLife(seed: 1, minutes: 90);
        for (var day = 0; day < 3; day++) life.PlayDay();

        Assert.Contains(Milestone.All[0], life.Reached);
        Assert.InRange(life.NewThings(1, 1), 10, 100);
        Assert.True(life.Income.Sources.Count >= 5, string.Join(' ', life.Income.Sources.Keys));
        Assert.All(life.Income.Sources.Values, static source => Assert.Contains(source.Amounts, static amount => amount > 0));
    }
}
