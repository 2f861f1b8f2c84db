/*
 * Plays single cards in a headless fight, by button, by key or by a direct cast, and compares the
 * harm done, the units made and the hero's freedom afterwards. Begin gives both sides the same
 * duelist, makes the card ready and only then starts to record in made what the hero creates.
 * Tests fetch servants and arrows from that list, by template id through Made or by position, so
 * the order of casts matters. Steered and charged cards end with AssertFree, which checks that the
 * hero isn't left in a held state.
 */
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Skills.Tests;

/// <summary>Cards that the player goes on working through the HUD, and rules of other cards that a look at the parade doesn't show.</summary>
public sealed class DeckCardTests : FightTest
{
    const int Volley = 20010, Whetstone = 30211, Yarn = 30261, Brush = 30280, Bun = 30281, Rockets = 31020, Chain = 31040, Net = 31050;
    const int Penguin = 31080, Hat = 32040, Crab = 32050, Maid = 33080, Jellyfish = 50002, Gunner = 20053;

    readonly PointerScript hand = new();

    /// <summary>Every unit that the player's hero has made, and theirs.</summary>
    readonly List<NFUnitInfo> made = [];

    static NFRole Hero => GameWidget.Hero!;

    static NFRole Foe => Hero == Left ? Right : Left;

    static Vector2 Field => Screen.Size * new Vector2(.6f, .6f);

    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(2, false, 2.5)]
    [InlineData(2, true, 2.5)]
    public void The_yarn_ball_grows_while_its_button_is_held(double seconds, bool byKey, float growth)
    {
        Begin(Yarn);
        // The first number key reaches the yarn because Begin puts the card first among the
        // buttons.
        if (byKey) Keys.Report(Key.D1, down: true);
        else hand.Press(Button(Yarn).Object);
        Play(seconds);
        // A mere tap must show neither the hold nor the grown ball. A missing child gives null,
        // which isn't equal to 2, so the right side is then false.
        Assert.Equal(seconds > 0, Hero.IsSelfHoldState && Hero.Object.Child("30261SkillTemp")?.Transform.LocalScale.X == 2);
        if (byKey) Keys.Report(Key.D1, down: false);
        else hand.Release();
        Play(.4);

        // A tap throws with the table's attack, two seconds of holding with 2.5 times that.
        Assert.Equal(growth * GamePara.nfarrow["JS_30261"].GetVal("attack", 0f), Made("JS_30261").GetP<float>("attack"), 5f);
        AssertFree();
    }

    [Theory]
    [InlineData("Esc")]
    [InlineData("drag back")]
    [InlineData("stun")]
    public void A_charge_that_is_broken_off_throws_nothing_and_frees_the_hero(string how)
    {
        Begin(Yarn);
        hand.Press(Button(Yarn).Object);
        // The pointer has to leave the button first, so that the case "drag back" is a real return
        // to it.
        hand.MoveTo(Field);
        hand.MoveTo(Field + Vector2.One);
        Play(.5);
        if (how == "stun") Hero.AddPConver(VERTIGO, true);
        else if (how == "Esc") Hold(Key.Escape, .1);
        else hand.MoveTo(Button(Yarn).Object);
        Play(.2);
        // The release comes after the charge was broken off, and it must not throw the ball after
        // all.
        hand.Release();
        Play(.4);

        Assert.Empty(made);
        AssertFree();
    }

    [Theory]
    [InlineData(Brush, false)]
    [InlineData(Brush, true)]
    [InlineData(Crab, false)]
    [InlineData(Crab, true)]
    public void Keys_steer_the_servant_in_place_of_the_hero_and_a_click_strikes(int card, bool onTheRight)
    {
        Begin(card, onTheRight);
        var (place, health) = (Hero.Transform.Position, Foe.hp);
        hand.Click(Button(card).Object);
        Play(.7);
        var servant = Made($"YP_{card}");
        Keys.Report(Key.D, down: true);
        // D brings the servant near the foe on both sides, hence the absolute distance.
        PlayUntil(() => MathF.Abs(Foe.Transform.Position.X - servant.Transform.Position.X) < 2.4f, 4);
        Keys.Report(Key.D, down: false);
        Hold(Key.S, .1);
        // Neither the walk nor the S key may cost the foe health, so what is lost afterwards
        // belongs to the click.
        Assert.Equal(health, Foe.hp);
        hand.Click(Field);
        Play(1);

        Assert.Equal(card == Brush ? 60 : 65, health - Foe.hp, 1f);
        Assert.Equal(0, Vector3.Distance(place, Hero.Transform.Position), .01f);
        PlayUntil(() => !servant.Active, 10);
        // The crab's single blow of 65 remains the total. The brush does 180 more before it is
        // gone: 60 + 180 = 240.
        Assert.Equal(card == Brush ? 240 : 65, health - Foe.hp, 1f);
        AssertFree();
        Hold(Key.D, .5);
        // The last argument is a tolerance: the same key must now move the hero himself by more
        // than half a unit.
        Assert.NotEqual(place.X, Hero.Transform.Position.X, .5f);
    }

    [Fact]
    public void The_hero_is_free_as_soon_as_his_steered_servant_is_destroyed()
    {
        Begin(Crab);
        Cast(Crab);
        Hit(Made("YP_32050"), 9999);
        Play(.5);
        AssertFree();
    }

    [Fact]
    public void The_whetstone_spreads_its_damage_over_one_cast()
    {
        Begin(Whetstone);
        Cast(Whetstone);
        Cast(Volley, seconds: .7);
        // ToList reads the values now, while the list holds the arrows of the first cast alone.
        // However many there are, their extras must add up to 70.
        var extras = made.Where(static record => record.unit is NFArrow).Select(static record => record.unit!.GetStatusP<float>(ADDITIONHARM)).ToList();
        Assert.Equal(70, extras.Sum(), .1f);
        // The whetstone was cast first after Begin began recording, so its buff is the first
        // entry.
        var buff = made[0];
        Cast(Volley, seconds: .3);
        Assert.True(buff.destroyed);
        Assert.Equal(0, made[^1].unit!.GetStatusP<float>(ADDITIONHARM));
    }

    [Theory]
    [InlineData(Jellyfish)]
    [InlineData(Gunner)]
    public void The_whetstone_spreads_its_damage_over_all_that_a_servant_does(int servant)
    {
        Begin(Whetstone, next: servant);
        var added = 0f;
        // Sums the extra harm of whatever attacks the foe on the hero's behalf. Attacks on other
        // targets add nothing, so the total may stay below the whetstone's full amount, as the
        // range below allows.
        Hero.GetInfo()!.OnBaseAttackUnit += attack => added += attack.target?.unit == Foe ? attack.from!.unit!.GetStatusP<float>(ADDITIONHARM) : 0;
        Cast(Whetstone);
        Cast(servant, seconds: 20);
        Assert.InRange(added, 35, 75);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(3.2, 4)]
    [InlineData(7, 16)]
    public void The_bun_hits_the_harder_the_longer_it_has_steamed(double seconds, int growth)
    {
        Begin(Bun);
        var health = Foe.hp;
        Cast(Bun, seconds: .3);
        var bun = Made("YP_30281");
        Play(seconds);
        // Destroying the bun makes it strike at a chosen moment. After 7 seconds of steaming the
        // foe must lose 16 times the table's attack, after none just once.
        Hit(bun, 9999);
        PlayUntil(() => !bun.Active);
        Assert.Equal(growth * GamePara.nfservant["YP_30281"].GetVal("attack", 0f), health - Foe.hp, 1f);
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(5, false)]
    public void The_rockets_lock_the_other_cards_below_level_five(int level, bool locks)
    {
        Begin(Rockets, level: level);
        Cast(Rockets);
        // The rockets' own card is locked at both levels; the level decides about the others.
        Assert.True(Hero.GetSkillInfo(Rockets, 0)!.cantUse);
        Assert.Equal(locks, Hero.GetSkillInfo(Volley, 0)!.cantUse);
        Play(2);
        Assert.DoesNotContain(Hero.skillInfos, static skill => skill.cantUse);
    }

    [Fact]
    public void The_chain_is_a_platform_until_the_boat_is_destroyed()
    {
        Begin(Chain);
        Cast(Chain, new(-3, 4), seconds: 2);
        Assert.Empty(Errors);
        // The platform is listed with the foe's team, not with the team that cast the chain.
        var chain = Assert.Single(Foe.team!.tackleStructs).Key;
        Assert.Equal(14, chain.targetPos.X - chain.startPos.X, 1f);
        Hit(Made("YP_31040"), 9999);
        Play(1);
        Assert.Empty(Foe.team.tackleStructs);
        // Everything that the cast made has to go with the boat, not the platform alone.
        Assert.All(made, static record => Assert.True(record.destroyed));
    }

    [Fact]
    public void The_net_lets_a_hero_go_where_he_stood()
    {
        Begin(Net);
        var height = Foe.Transform.Position.Y;
        Cast(Net);
        // The three and a half seconds count from the moment the net holds him, not from the cast.
        PlayUntil(() => Foe.IsHoldState);
        Play(3.5);
        Assert.False(Foe.IsHoldState);
        Assert.Equal(height, Foe.Transform.Position.Y, .05f);
    }

    [Fact]
    public void A_servant_that_is_netted_over_the_gap_is_lost()
    {
        Begin(Net);
        // The foe can play the penguin because Begin gives both sides the same deck, which
        // contains it.
        ParadeScene.Cast(Foe, Penguin, new(4, 1));
        Play(.5);
        // Keeps the record rather than the unit, since its destroyed flag is what tells of the
        // loss.
        var penguin = Foe.team!.servants.Single(static servant => servant.templateId == "YP_31080").GetInfo()!;
        Cast(Net, new(0, 1));
        PlayUntil(() => penguin.destroyed, 4);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_three_cards_of_the_hat_use_each_lane_once()
    {
        Begin(Hat);
        Cast(Hat, seconds: 3.5);
        // The first entry is the hat itself. The nine that follow are checked in threes, and a
        // template id may not occur twice within a three.
        var cards = made.Skip(1).Select(static record => record.templateId).ToList();
        Assert.Equal(9, cards.Count);
        Assert.All(cards.Chunk(3), static three => Assert.Distinct(three));
    }

    [Fact]
    public void The_parasol_halves_shots_until_it_flies_off_at_half_health()
    {
        Begin(Maid);
        Cast(Maid);
        var maid = Made("YP_33080");
        Assert.Equal(20, Hit(maid, 40, NFArrow.MY_TAG));
        // The expected value is evaluated before Hit runs, so both arguments see the same health.
        // This blow lacks the arrow tag, goes through in full and leaves 50, after which an arrow
        // of 40 does 40.
        Assert.Equal(maid.hp - 50, Hit(maid, maid.hp - 50));
        Assert.Equal(40, Hit(maid, 40, NFArrow.MY_TAG));
        Assert.Single(made, static record => record.templateId == "YP_330801");
    }

    static SkillItem Button(int card) => GameWidget.instance!.downUIController.SkillItems.Values.First(button => button.skillId == card);

    static void Hold(Key key, double seconds)
    {
        Keys.Report(key, down: true);
        Play(seconds);
        Keys.Report(key, down: false);
        Play(.1);
    }

    /// <summary>
    /// Without a target the card is aimed at the foe's heart. It plays a second by default, which
    /// counts toward the timing of a test.
    /// </summary>
    static void Cast(int card, Vector2? at = null, double seconds = 1)
    {
        ParadeScene.Cast(Hero, card, at ?? Foe.heart!.Position.XY());
        Play(seconds);
    }

    /// <summary>Returns the health that it took.</summary>
    static float Hit(NFHarmableUnit target, float amount, string tags = "")
    {
        var health = target.hp;
        target.Harm(NFHarmEvent.Create(1, 1, NFTag.Create(tags), amount, Foe, target));
        Play(.2);
        return health - target.hp;
    }

    /// <summary>
    /// Single throws for none and for several, so each call also checks that exactly one such unit
    /// was made.
    /// </summary>
    NFHarmableUnit Made(string templateId) => (NFHarmableUnit)made.Single(record => record.templateId == templateId).unit!;

    void AssertFree()
    {
        Assert.False(Hero.IsSelfHoldState || Hero.CanFlyState || Hero.GetStatusP<bool>(CANTATTACK));
        Assert.Null(Hero.Object.Child("30261SkillTemp"));
        Assert.Empty(Errors);
    }

    void Begin(int card, bool onTheRight = false, int level = 1, int next = Volley)
    {
        // These two cards go into the first place of the deck, where the others have 0, and are
        // left out of Buttons.
        var legend = card is Brush or Bun;
        var duelist = new Duelist(Deck: legend ? $"{card},{Penguin}" : $"0,{Penguin}", Level: 5)
        {
            Buttons = legend ? $"{next}" : $"{card},{next}",
            CardLevel = level,
        };
        var setup = Duelist.Setup(duelist, duelist, GamePara.FIGHT_TYPE_Test);
        if (onTheRight)
            foreach (var user in setup.users.Values) user.team = user.isNpc ? FightDataStruct.UserData.LeftTeam : FightDataStruct.UserData.RightTeam;
        HeadlessFight.Start(setup);
        // A critical hit would upset the exact amounts that the tests compare.
        Fight.baseCritChance = -1;
        NFController.current!.canAutoAttack = false;
        Play(3);
        // Done after the opening, so that the card can be played at once whatever it costs.
        Hero.energy = Hero.energyMax;
        Hero.GetSkillInfo(card, 0)!.nowCdTime = 0;
        // Subscribed after the opening, so that units made at the start don't come before the
        // card's own in the list.
        Hero.GetInfo()!.OnBaseCreateUnit += creation => made.Add(creation.createUnit!);
        Play(.1);
    }
}
