/*
 * Casts single cards in a real fight and follows the shot through its life: what it sticks to,
 * what wears it down, what it brings along and what it leaves behind. StartWith opens the fight
 * with the card in the left hero's deck, and Cast refills and plays it, then waits for its shot.
 * Shots are found through the left team's list, so a test that casts twice lets the first shot end
 * before the second cast.
 */
using System.Numerics;
using Keepfall.Game;
using static Keepfall.Game.NFStorageStateEvent;

namespace Keepfall.Skills.Tests;

public sealed class CardShotTests : FightTest
{
    const int Hawk = 20001, StickyBomb = 20055, DrillSpear = 60028, Parasol = 80010, ChainShot = 80011, ThunderNut = 80014, FireBarrel = 80020, Rocket = 80022;

    /// <summary>His normal attack flies straight.</summary>
    const int Knight = 100008;

    /// <summary>
    /// Normal attacks carry the tag "普攻" and are passed over, so the hero's own attacks aren't
    /// taken for the card's shot. Null when there is no other.
    /// </summary>
    static NFArrow? Shot => Fight.teamL.arrows.FirstOrDefault(static shot => !shot.tags!.HasTag("普攻")) as NFArrow;

    [Fact]
    public void A_bomb_lets_go_of_a_carrier_that_dies_and_still_bursts()
    {
        StartWith(StickyBomb, Castle("7000@5,0 7000@5,1"));
        var bomb = Cast(StickyBomb, PartAt(RightCastle, 5, 0)!.heart!.Position.XY());
        // A bomb that sticks becomes a child of what it hit, which is how its carrier is found.
        PlayUntil(() => bomb.Object.Parent!.Get<NFStage>() is not null);
        var carrier = bomb.Object.Parent!.Get<NFStage>()!;

        carrier.Harm(NFHarmEvent.Create(1, 1, null, 9999, Left, carrier));
        Play(.3);

        // Back under the fight itself and still visible, so the bomb didn't vanish together with
        // the part that carried it.
        Assert.Same(Fight.Object, bomb.Object.Parent);
        Assert.True(bomb.Object.FindBelow<SpriteVisual>()!.Enabled);
        PlayUntil(() => Shot is null, 2);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_bombs_carrier_cannot_shoot_it_off()
    {
        StartWith(StickyBomb);
        var bomb = Cast(StickyBomb, Right.heart!.Position.XY());
        PlayUntil(() => bomb.Object.Parent == Right.Object);

        Right.Attack(Right.attackInfo!, Left.heart!.Position.XY());
        Play(.8);
        Assert.Equal(bomb.maxHp, bomb.hp);
        PlayUntil(() => Shot is null, 2);

        // The hero lost just the bomb's damage, so it did burst on him.
        Assert.Equal(Right.maxHp - bomb.GetP<float>("attack"), Right.hp, 1f);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_normal_attack_breaks_on_a_slow_shot_and_wears_it_down()
    {
        StartWith(Parasol);
        var parasol = Cast(Parasol, Right.heart!.Position.XY());
        var health = Left.hp;

        Right.Attack(Right.attackInfo!, Left.heart!.Position.XY());
        PlayUntil(() => parasol.hp < parasol.maxHp, 3);
        // Time enough for the attack to hit again or to reach the hero, had it not broken on the
        // parasol.
        Play(1.5);

        Assert.Equal(parasol.maxHp - GamePara.nfarrow["JS_10208"].GetVal("attack", 0f), parasol.hp, 1f);
        Assert.Equal(health, Left.hp);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_thunder_nut_takes_its_energy_bar_along_when_it_ends()
    {
        StartWith(ThunderNut);
        var bars = Left.Object.FindBelow<NFProgressBarManager>()!;
        // The second cast shows that the first left nothing behind that would hinder a new bar.
        for (var cast = 0; cast < 2; cast++)
        {
            var nut = Cast(ThunderNut, Right.heart!.Position.XY());
            Play(.2);
            Assert.Equal(12, bars.GetBar(10, "能量进度")!.GetCurrentValueFunc!());

            PlayUntil(() => !nut.Active, 12);
            Assert.Null(bars.GetBar(10, "能量进度"));
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_barrel_has_one_guard_that_ends_with_it()
    {
        StartWith(FireBarrel);
        for (var cast = 0; cast < 2; cast++)
        {
            var barrel = Cast(FireBarrel, Right.heart!.Position.XY());
            Play(.3);
            var guard = Assert.Single(Fight.teamL.servants, static servant => servant.templateId == "YP_80020");

            PlayUntil(() => !barrel.Active);
            PlayUntil(() => !guard.Active, .3);
        }
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Half the step to double damage is reached at .75 s. Nine seconds give no more than double,
    /// so the charge has an upper limit.
    /// </summary>
    [Theory, InlineData(0, 1, 1), InlineData(.75f, 1.5f, 3), InlineData(9, 2, 6)]
    public void The_drill_spear_grows_with_its_charge(float seconds, float damage, int penetration)
    {
        StartWith(DrillSpear);
        Charge(StorageStateType.Begin);
        Play(.2);
        var ring = Assert.Single(Left.Object.FindAllBelow<FightEffect>(), static effect => effect.Name.StartsWith("drill-charge", StringComparison.Ordinal));

        // The two events only frame the charge that is shown. The seconds that count go to Cast,
        // as just .2 s are played in between.
        Charge(StorageStateType.End);
        var spear = Cast(DrillSpear, Right.heart!.Position.XY(), seconds);

        Assert.Equal(damage * spear.GetP<float>("attack", noSec: true), spear.GetP<float>("attack"), .1f);
        Assert.Equal(penetration, spear.GetP<int>("penetration"));
        Assert.False(ring.effectActive);
        Assert.Empty(Errors);

        static void Charge(StorageStateType state) => NFStorage.current!.StorageEvent(Create(Left.GetInfo(), state, 1.5f, 0, DrillSpear));
    }

    [Theory, InlineData(false, 1), InlineData(true, 1.5f)]
    public void The_hawk_hits_harder_from_the_air(bool jumps, float damage)
    {
        StartWith(Hawk);
        if (jumps) Left.Jump();
        // Long enough to be off the ground and not yet back when the card is cast.
        Play(.25);

        var hawk = Cast(Hawk, Right.heart!.Position.XY());
        Play(.1);

        Assert.Equal(damage * hawk.GetP<float>("attack", noSec: true), hawk.GetP<float>("attack"), .1f);
    }

    [Fact]
    public void The_rocket_finds_the_hero_wherever_it_was_aimed()
    {
        StartWith(Rocket);
        var health = Right.hp;

        Cast(Rocket, new(-30, 20));

        PlayUntil(() => Right.hp < health, 7);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_chain_shot_knocks_a_servant_back()
    {
        const int Colossus = 40013;
        Start(new(Deck: $"0,{ChainShot}"), new(Knight, Deck: $"{Colossus}"));
        Play(1.5);
        var summon = Right.GetSkillInfo(Colossus, 0)!;
        Game.FightTest.Refill(Right, summon);
        Right.Attack(summon, Right.heart!.Position.XY());
        Play(.5);
        var servant = Fight.teamR.servants.First(static unit => unit.templateId == $"YP_{Colossus}");
        var push = 0f;
        // Keeps the strongest push to the right, away from the shooter. Pushes to the left are
        // negative and leave it at 0.
        servant.trans!.OnAddImpulse += _ => push = MathF.Max(push, servant.trans.impulse.X);

        // Put right onto the servant, so that the hit doesn't depend on the flight.
        Cast(ChainShot, servant.heart!.Position.XY()).PlaceAt(servant.heart.Position);

        PlayUntil(() => push > 0, 1);
        Assert.Empty(Errors);
    }

    static void StartWith(int skill, string castle = FightDataStruct.CastleData.NoParts)
    {
        Start(new(Deck: $"0,{skill}") { Buttons = $"{skill}" }, new(Knight, Castle: castle));
        // Trees wait for the first frames of the relay.
        Play(1.5);
    }

    /// <summary>
    /// Returns the first card shot in the list, which is the new one only if no earlier one is
    /// still there.
    /// </summary>
    NFArrow Cast(int skill, Vector2 target, float storage = 0)
    {
        var card = Left.skillInfos.Find(known => known.id == skill)!;
        Game.FightTest.Refill(Left, card);
        Left.Attack(card, target, storage: storage);
        PlayUntil(() => Shot is not null, 1);
        return Shot!;
    }
}
