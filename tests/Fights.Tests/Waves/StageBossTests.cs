/*
 * Plays single boss encounters and checks how bosses answer to harm, to thresholds of health and
 * to passing time. Most tests use Meet, which levels the stage, starts it and waits until the
 * named boss stands; those without it call Begin and look for their enemies themselves. Harm is
 * then dealt by hand with Hurt, and the simulated time between the hits is part of what is tested.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>What the bosses of the stages do when they are hurt.</summary>
public sealed class StageBossTests : StageTest
{
    [Theory]
    [InlineData(120, false)]
    [InlineData(121, true)]
    public void The_fox_jumps_away_from_more_than_120_damage(int damage, bool jumps)
    {
        var fox = Meet(310, "千面狐");
        Play(.5);
        var place = fox.Transform.Position.X;
        // The harm comes in two hits, 60 or 61 and then 60, so neither passes 120 alone: the fox
        // has to add them up.
        Hurt(fox, damage - 60);
        Hurt(fox, 60);
        Play(1.2);
        Assert.Equal(jumps, MathF.Abs(fox.Transform.Position.X - place) > 2);
    }

    [Fact]
    public void The_fox_calls_two_shades_at_half_health_and_they_flee_with_it()
    {
        var fox = Meet(310, "千面狐");
        // This leaves 45 percent, just below half. The count of three awaited next is the fox and
        // its two shades.
        Hurt(fox, fox.maxHp * .55f);
        PlayUntil(static () => Enemies.Count() == 3);
        Assert.Equal([5, 14.2f], Enemies.Where(enemy => enemy != fox).Select(static shade => MathF.Round(shade.Transform.Position.X, 1)).Order());
        Hurt(fox, fox.hp);
        PlayUntil(static () => !Enemies.Any(), 3);
    }

    [Fact]
    public void The_giants_lances_fall_on_the_hero_and_on_both_sides_of_him()
    {
        Begin(205);
        Left.lockHPValue = 1;
        // He comes after his sprites.
        PlayUntil(() =>
        {
            // The condition itself does the beating: at each check it kills whoever stands, until
            // the giant is there. The copy is needed because a death can change the list while it
            // is walked.
            if (Find("冰川巨人") is not null) return true;
            foreach (var enemy in Enemies.ToArray()) Hurt(enemy, enemy.hp + 1);
            return false;
        }, 90);
        List<float> lances = [];
        Fight.OnCreateUnit += created =>
        {
            if (created.unit is { templateId: "YP_45041" } lance) lances.Add(lance.Transform.Position.X);
        };
        PlayUntil(() => lances.Count == 3, 40);
        // Creation order doesn't matter, as the places are sorted: the second is the middle lance,
        // which must fall within 1 of the hero, with the others 1.6 to either side.
        var middle = lances.Order().ElementAt(1);
        Assert.InRange(MathF.Abs(middle - Left.Transform.Position.X), 0, 1);
        Assert.Equal([-1.6f, 0, 1.6f], lances.Order().Select(place => MathF.Round(place - middle, 1)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_genies_lamps_burst_unless_it_is_beaten_in_time(bool beaten)
    {
        var genie = Meet(308, "灯神");
        Left.SetHealth(100000);
        var script = genie.Get<PVEEnemy45160Action>()!;
        foreach (var share in (float[])[.69f, .44f, .24f])
        {
            // Harm is worked out from the present health so that exactly the wanted share remains:
            // from full health the first hit takes .31 of the maximum, the next .25, the last .20.
            // After each one a new lamp has to appear.
            Hurt(genie, genie.hp - share * genie.maxHp);
            var lamps = Lamps;
            PlayUntil(() => Lamps > lamps, 15);
        }
        // A hit as large as the full health still leaves 9 percent. What follows waits for the
        // lock at 1, and only then does a second such hit count as beating the genie.
        Hurt(genie, genie.maxHp);
        Assert.Equal(.09f, genie.hp / genie.maxHp, .001);
        PlayUntil(() => genie.lockHPValue == 1);
        // Taken before the lamps go, so that the difference afterwards is what their burst cost
        // the hero: over 300 unless the genie was beaten.
        var before = Left.hp;
        if (beaten) Hurt(genie, genie.maxHp);
        PlayUntil(static () => Lamps == 0, 11);
        Assert.Equal(!beaten, before - Left.hp > 300);
        PlayUntil(() => genie.lockHPValue < 0, 2);
        Assert.False(script.IsConjure);
    }

    [Fact]
    public void The_swordsman_dodges_until_a_second_after_the_first_hit()
    {
        var cricket = Meet(110, "草蜢剑客");
        Play(13);
        var full = cricket.hp;
        Hurt(cricket, 100);
        Play(.5);
        Hurt(cricket, 100);
        // Two hits half a second apart have both done nothing. The third comes 1.2 seconds after
        // the first and gets through.
        Assert.Equal(full, cricket.hp);
        Play(.7);
        Hurt(cricket, 100);
        Assert.True(cricket.hp < full);
    }

    [Fact]
    public void A_chain_doubles_the_enemies_health_and_shares_every_hit()
    {
        Begin(405);
        PlayUntil(static () => Enemies.Count() == 2);
        Play(4);
        var (first, second) = (Enemies.First(), Enemies.Last());
        var before = second.hp;
        Hurt(first, 100);
        Play(.1);
        // The first enemy was at full health, so its loss can be read from its maximum; the second
        // must have lost the same without being hit.
        Assert.Equal(first.maxHp - first.hp, before - second.hp);
    }

    /// <summary>
    /// The level has to be set before Begin, which looks up the same entry to build the fight.
    /// </summary>
    NFHarmableUnit Meet(int level, string boss)
    {
        // At equal levels a hit takes what it says.
        NewPveManager.GetPveData($"{level}")!.level = 1;
        Begin(level);
        Left.lockHPValue = 1;
        return Await(boss, 60);
    }

    static int Lamps => Fight.teamR.rangeitems.Count(static item => item.templateId == "Range_45160");
}
