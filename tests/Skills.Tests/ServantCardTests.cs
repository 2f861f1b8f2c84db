/*
 * Summons one servant at a time into a fight between castles without parts and checks how it
 * moves, holds, steals, shoots and dies. Summon starts that fight itself, so it has to come before
 * a test reads or changes Left and Right. It returns the servant, and the tests then steer it with
 * PlaceAt or Hit and watch the heroes' health, speed and energy.
 */
using Keepfall.Engine;
using Keepfall.Game;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Skills.Tests;

/// <summary>The rules of summoned servants that a look at the parade doesn't show.</summary>
public sealed class ServantCardTests : FightTest
{
    const int Imp = 30051, Octopus = 30052, Puffer = 30065, Sentinel = 30067, LightCannon = 30074, Colossus = 40013;
    const float Health = 100_000;

    /// <summary>World x within which neither castle has ground.</summary>
    const float Gap = 2.5f;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_walker_leaps_the_gap_and_lands_on_the_other_castle(bool onLeft)
    {
        var walker = Summon(Colossus, onLeft);
        PlayUntil(() => MathF.Abs(walker.Transform.Position.X) < Gap, 15);
        // Without a stage under it and with upward speed, the walker is in the leap and not
        // falling into the gap.
        Assert.Null(walker.trans!.stage);
        Assert.True(walker.trans.speed.Y > 0);
        Play(1.5);
        Assert.Equal(walker.team!.other, walker.trans.stage?.team);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_walker_that_is_put_over_the_gap_falls_and_is_gone()
    {
        var walker = Summon(Colossus);
        // The record is fetched while the walker lives, because it is what tells of the end
        // afterwards.
        var record = walker.GetInfo()!;
        walker.PlaceAt(default);
        Play(2);
        Assert.True(record.destroyed);
    }

    [Fact]
    public void The_puffer_stays_on_its_side_and_carries_one_swelling()
    {
        var puffer = Summon(Puffer);
        Play(10);
        Assert.Equal(Left.team, puffer.trans!.stage?.team);
        // The hits add up to 51 percent of its health, yet the scale must read 1.3 and not grow
        // with each hit.
        foreach (var share in (float[])[.25f, .25f, .01f]) Hit(puffer, share * puffer.maxHp);
        Assert.Equal(1.3f, puffer.GetStatusP<float>(UNITSCALE), .01f);
    }

    [Fact]
    public void The_octopus_lets_go_when_it_is_killed()
    {
        var octopus = Summon(Octopus);
        var speed = Right.GetStatusP<float>(MOVESPEED);
        PlayUntil(() => Right.hp < Health, 8);
        Assert.Equal(speed / 2, Right.GetStatusP<float>(MOVESPEED), .01f);
        Hit(octopus, octopus.maxHp);
        Play(.2);
        Assert.Equal(speed, Right.GetStatusP<float>(MOVESPEED), .01f);
    }

    [Fact]
    public void The_imp_hands_over_no_more_than_it_found()
    {
        Summon(Imp);
        // With no energy coming in on either side, the 1.5 can only change hands, so the sums at
        // the end are exact.
        Left.energyAddSpeed = Right.energyAddSpeed = Left.energy = 0;
        Right.energy = 1.5f;
        Play(16);
        Assert.Equal((1.5f, 0), (Left.energy, Right.energy));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_light_cannon_announces_three_beams_and_the_last_hurts_most(bool onLeft)
    {
        var cannon = Summon(LightCannon, onLeft);
        var target = onLeft ? Right : Left;
        List<float> health = [];
        // Health is noted at each announcement. The first difference is thus the harm of the first
        // beam, and what is lost after the third note is that of the last, which must be at least
        // 1.5 times as much: 150 or more after a first beam of 100.
        cannon.OnNoticeEvent += (_, _) => health.Add(target.hp);
        Play(13);
        Assert.Equal(3, health.Count);
        Assert.InRange(health[0] - health[1], 1, (health[2] - target.hp) / 1.5f);
        Assert.False(cannon.Active);
    }

    [Fact]
    public void The_sentinels_leave_no_lightning_behind()
    {
        Summon(Sentinel);
        PlayUntil(() => Right.hp < Health, 12);
        Play(1);
        // Proves that the search finds lightning at all; otherwise the check for its absence below
        // would mean nothing.
        Assert.Contains(Fight.Object.FindAllBelow<FightEffect>(), IsLightning);
        // Goes through a copy, since killing a sentinel changes the list of servants.
        foreach (var sentinel in Left.team!.servants.ToList()) Hit(sentinel, sentinel.maxHp);
        Play(1);
        Assert.DoesNotContain(Fight.Object.FindAllBelow<FightEffect>(), IsLightning);

        static bool IsLightning(FightEffect effect) => effect.effectActive && effect.Name.StartsWith("sentry-", StringComparison.Ordinal);
    }

    /// <summary>
    /// Starts a new fight, casts the card for the chosen side and returns the servant whose
    /// template is YP_ and the card's id. It throws if none stands there .3 seconds after the cast.
    /// </summary>
    static NFHarmableUnit Summon(int skill, bool onLeft = true)
    {
        Start(new(Castle: FightDataStruct.CastleData.NoParts), new(Castle: FightDataStruct.CastleData.NoParts));
        Fight.baseCritChance = 0;
        foreach (var role in Fight.allRoles)
        {
            role.AddPConver(CANTATTACK, true);
            role.SetHealth(Health);
        }
        var (caster, foe) = onLeft ? (Left, Right) : (Right, Left);
        caster.AddLoadSkill(skill, 1, 0);
        Play(1);
        caster.Attack(foe.heart!.Position.XY(), caster.GetSkillInfo(skill, 0)!);
        Play(.3);
        return caster.team!.servants.First(servant => servant.templateId == $"YP_{skill}");
    }

    /// <summary>
    /// The harm is dealt in Right's name whoever the target is, and a tenth of a second passes so
    /// that its effects show.
    /// </summary>
    static void Hit(NFHarmableUnit target, float amount)
    {
        target.Harm(NFHarmEvent.Create(1, 1, null, amount, Right, target));
        Play(.1);
    }
}
