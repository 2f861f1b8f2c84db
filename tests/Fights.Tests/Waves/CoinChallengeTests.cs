/*
 * Checks the coin challenge in two ways: how harm done to its one target turns into a percentage
 * and a coin prize, and how the fight ends. Both tests go through Begin, which starts the fight
 * without a view and must run before the world, its data and the target can be read.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class CoinChallengeTests : FightTest
{
    /// <summary>Hits in percent of the monster's health. What the counter shows at the end is what the server pays.</summary>
    [Theory]
    [InlineData("1 1 1", 3)]
    [InlineData("2.5 2.5", 5)]
    [InlineData("60", 60)]
    [InlineData("10 -5 5 5", 15)]
    [InlineData("30.1 30.2 30.3 30.4", 100)]
    public void The_coins_that_fly_add_up_to_what_is_paid(string hits, int percent)
    {
        // The hits add up with their signs and stop at 100: "10 -5 5 5" gives 15, and the last
        // row's 121 gives 100, the one rate here that ends the fight.
        Begin();
        var (world, data) = (CoinChallengeWorld.instance!, CoinChallengeWorld.data!);
        var toad = Fight.teamR.servants.Single();
        foreach (var hit in hits.Split(' '))
            toad.Harm(NFHarmEvent.Create(1, 1, null, float.Parse(hit) / 100 * data.FullHealth, Left, toad, ignoreHarmSync: true));
        Play(4);
        Assert.Equal(percent, world.GetCurrentHarmRate());
        Assert.Equal($"x{data.CoinsAt(percent / 100f * data.FullHealth)}", GameWidget.instance!.newPveTopUIController!.coinChallengePrizeNumber.Text);
        Assert.Equal(percent == 100, Fight.fightEnd);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_fall_of_the_hero_ends_it_and_leads_away()
    {
        Begin();
        Left.Harm(NFHarmEvent.Create(1, 1, null, 10 * Left.maxHp, Left, Left));
        PlayUntil(static () => Scenes.Active == "mainScene", 10);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The difficulty is chosen first because the fight starts from the setup that this returns.
    /// Auto attack is off, so the hero adds no harm of his own.
    /// </summary>
    static void Begin()
    {
        var setup = CoinChallengeWorld.Choose(CoinChallengeWidget.CoinChallengeDiffculty.精英, new Duelist().Alone(GamePara.fightTypeCoinChallenge));
        HeadlessFight.Start(setup, show: false);
        NFController.current!.canAutoAttack = false;
        CoinChallengeWorld.StartCoinChallengeWorld();
        Play(.2);
    }
}
