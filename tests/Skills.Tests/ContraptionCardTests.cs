/*
 * Plays contraption cards in a headless fight and checks the results through positions, health,
 * status values and HUD objects. A test usually calls Begin to start the fight, then Summon or
 * Cast to play the card, and moves time forward with Play, PlayUntil, Hold or Hit before it
 * asserts anything. The fight itself is shared static state, so Hero, Enemy and RideButton have a
 * meaning once Begin or Start has run. Distances that must hold on both sides are multiplied by
 * the team's forward direction.
 */
using System.Numerics;
using Keepfall.Game;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Skills.Tests;

/// <summary>The cards 50001 to 50082: what the player does with them, and the rules that the parade doesn't show.</summary>
public sealed class ContraptionCardTests : FightTest
{
    /// <summary>
    /// One number serves as deck entry, as skill id in Cast and, behind the prefix YP_, as the
    /// servant's template id in ServantOf.
    /// </summary>
    const int Frog = 50011, Ram = 50020, HiveGun = 50030, Airship = 50031, Beaver = 50033, Boiler = 50036, Telescope = 50081, BurningGlass = 50082;

    /// <summary>The archer's second skin, which brings the gilded models.</summary>
    const int Gilded = 110014;

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so a press isn't carried over in
    /// this field.
    /// </summary>
    readonly PointerScript hand = new();

    static NFRole Hero => GameWidget.Hero!;

    static NFRole Enemy => Fight.allRoles.First(role => role != Hero);

    /// <summary>
    /// The last ! only silences the compiler: the result is null when the canvas has no such child,
    /// and the test of the broken gun relies on that.
    /// </summary>
    static SceneObject RideButton => NFCamera.current!.canvas!.Object.Child("RideButton")!;

    public static TheoryData<int, bool> SkinsAndSides => new() { { 0, false }, { 0, true }, { Gilded, false }, { Gilded, true } };

    [Theory]
    [MemberData(nameof(SkinsAndSides))]
    public void The_player_gets_on_the_hive_gun_aims_it_and_gets_off(int skin, bool onTheRight)
    {
        Begin(HiveGun, skin, onTheRight);
        var gun = Summon(HiveGun);
        // Comparing two booleans checks both directions: the gilded gun has the 3D control and the
        // plain one lacks it.
        Assert.Equal(skin == Gilded, gun.Get<NFActionMount_50030Control3D>() is not null);
        Play(1);
        hand.Click(RideButton);
        Play(.3);
        // Taken once he is mounted. Holding A must then leave him exactly here, because a rider
        // doesn't walk.
        var seat = Hero.Transform.Position;
        Hold(Key.A, .5);
        Assert.True(Hero.IsSelfHoldState);
        Assert.Equal(seat, Hero.Transform.Position);

        AssertShootsAtPointer();

        Hold(Key.F, .1);
        // A walks him away from the gun before the check. The negated || demands both that he is
        // no longer held and that the button is inactive.
        Hold(Key.A, .7);
        Assert.False(Hero.IsSelfHoldState || RideButton.Active);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_rider_is_let_go_when_the_gun_breaks()
    {
        Begin(HiveGun);
        var gun = Summon(HiveGun);
        Play(1);
        Hold(Key.F, .1);
        Assert.True(Hero.IsSelfHoldState);
        // The argument is read before the harm, so the blow equals the health that is left. Hit
        // then plays .2 seconds, in which the rider is released.
        Hit(gun, gun.hp);
        Assert.False(Hero.IsSelfHoldState);
        Assert.Null(RideButton);
    }

    [Fact]
    public void Of_two_guns_the_player_rides_one()
    {
        Begin(HiveGun);
        var first = Summon(HiveGun);
        Play(13);
        // Summon would return at once with the first gun, since ServantOf finds the first servant
        // of that template.
        Cast(HiveGun, default);
        Play(2);
        // If no second gun had come, Last would give the first gun again, and the expected pair of
        // false and true below could not come out.
        NFHarmableUnit[] guns = [first, Hero.team!.servants.Last(servant => servant.templateId == first.templateId)];
        SceneObject[] elements = [.. NFCamera.current!.canvas!.Object.Children];
        var buttons = Array.FindAll(elements, static element => element.Name == "RideButton");
        Assert.Equal([false, true], buttons.Select(static button => button.Active));
        Hold(Key.F, .1);
        Play(.5);
        Assert.Equal([false, true], buttons.Select(static button => button.Active));
        Assert.Equal([false, true], guns.Select(static gun => gun.GetP<bool>("riderState")));
        Hold(Key.F, .1);
        Play(.5);
        // Getting off one gun must not put him on the other, although both stand there.
        Assert.DoesNotContain(guns, static gun => gun.GetP<bool>("riderState"));
    }

    [Theory]
    [MemberData(nameof(SkinsAndSides))]
    public void The_keys_steer_the_boiler_until_it_breaks_and_throws_the_hero_out(int skin, bool onTheRight)
    {
        Begin(Boiler, skin, onTheRight);
        // Multiplying by this makes a move forward positive on either side: with a forward of -1,
        // going from 6 to 4 gives (4 - 6) * -1 = 2.
        var forward = Hero.team!.Forward!.Value.X;
        var boiler = Summon(Boiler);
        var start = boiler.Transform.Position;
        // The key goes down during the entrance.
        Hold(Key.D, 1.7);
        Assert.InRange((boiler.Transform.Position.X - start.X) * forward, 1, 2.5f);
        Hold(Key.W, .1);
        Assert.True(boiler.Transform.Position.Y > start.Y + 1);
        Play(1);
        Assert.Equal(boiler.Transform.Position.X, Hero.Transform.Position.X, .01f);
        // The hero inside isn't removed from the fight. He follows the boiler's X and is shrunk to
        // less than a tenth of his size.
        Assert.True(Hero.Transform.LocalScale.X < .1f);

        AssertShootsAtPointer();

        var health = Hero.hp;
        // Harm to the hero inside must cost him nothing, which is checked against the saved health
        // after he has been thrown out.
        Hit(Hero, 100);
        Hit(boiler, boiler.maxHp / 4);
        var bar = Hero.Object.FindBelow<NFProgressBarManager>()!.GetDefaultBar()!;
        // The hero's own bar shows the boiler's share while he rides: with a quarter of maxHp gone
        // it reads .75. After the wreck replaceState must be false again.
        Assert.Equal(.75f, bar.GetReplaceCurrentValueFunc!(), .01f);

        // Saved before the last blow, because the hero's landing is measured from here: more than
        // one unit behind it.
        var wreck = boiler.Transform.Position;
        Hit(boiler, boiler.hp);
        Play(2);
        Assert.True((Hero.Transform.Position.X - wreck.X) * forward < -1);
        Assert.Equal((health, Vector3.One, false), (Hero.hp, Hero.Transform.LocalScale, bar.replaceState));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_winner_stays_inside_his_boiler()
    {
        Begin(Boiler);
        Summon(Boiler);
        Play(2);
        Fight.StandaloneEnd(win: 1);
        Play(.5);
        Assert.True(Hero.Transform.LocalScale.X < .1f);
    }

    [Fact]
    public void The_frog_eats_a_shot_before_it_arrives()
    {
        Begin(Frog);
        var frog = Summon(Frog, new(-3, Hero.heart!.Position.Y));
        Play(3);
        var health = Hero.hp;
        Enemy.Attack(Enemy.attackInfo!, frog.heart!.Position.XY());
        Play(3);
        // The shot was aimed at the frog's own heart, so full health for the frog and unchanged
        // health for the hero mean that it vanished on the way.
        Assert.Equal((frog.maxHp, health), (frog.hp, Hero.hp));
    }

    [Fact]
    public void The_ram_takes_half_from_shots_and_passes_heroes_by()
    {
        Begin(Ram);
        var ram = Summon(Ram);
        // Built by hand because Hit passes no tag, and the halving depends on the arrow tag: 100
        // becomes a loss of 50.
        var harm = NFHarmEvent.Create(1, 1, NFTag.Create(NFArrow.MY_TAG), 100, Enemy, ram);
        ram.Harm(harm);
        PlayUntil(() => ram.Transform.Position.X > Enemy.Transform.Position.X + 1, 20);
        Assert.Equal((ram.maxHp - 50, Enemy.maxHp), (ram.hp, Enemy.hp));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_an_airship_that_is_shot_down_crashes_on_those_below(bool shot)
    {
        Begin(Airship);
        var airship = Summon(Airship);
        // The expected losses of 100 and 0 leave no room for bombs, so the drop distance is zeroed
        // before the flight.
        airship.SetP("投弹距离", 0);
        Play(9);
        // The first Hit leaves one point. The last falls to a real arrow or to a second untagged
        // Hit, so the cases differ in the killing blow alone.
        airship.hp = 2;
        Hit(airship, 1);
        if (shot) Enemy.Attack(Enemy.attackInfo!, airship.heart!.Position.XY());
        else Hit(airship, 1);
        Play(4);
        Assert.Null(ServantOf(Airship));
        Assert.Equal(shot ? 100 : 0, Enemy.maxHp - Enemy.hp);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_beaver_mends_a_broken_dam_in_four_seconds()
    {
        Begin(Beaver);
        var dam = Summon(Beaver);
        Hit(dam, dam.hp - 50);
        // Hit has already played .2 seconds, so this check falls at 3.7 seconds and the next at
        // 4.7, on either side of the four.
        Play(3.5);
        Assert.Equal(50, dam.hp);
        Play(1);
        Assert.Equal(dam.maxHp, dam.hp);
    }

    [Fact]
    public void The_telescopes_stacks_stop_at_their_limits_and_wear_off()
    {
        Begin(Telescope);
        Cast(Telescope, Enemy.Transform.Position.XY().AddY(.7f));
        Play(4);
        Assert.Equal(.6f, Enemy.GetStatusP<float>(UNITSCALE), .001f);
        Assert.Equal(1 + GamePara.nfrangeitem["Range_50081"].GetVal("最大受伤增加量", 0f), Enemy.GetStatusP<float>(GETHARM), .001f);
        Play(5.5);
        Assert.Equal((1, 1, 1), (Enemy.GetStatusP<float>(UNITSCALE), Enemy.GetStatusP<float>(GETHARM), Enemy.Transform.LocalScale.X));
    }

    [Fact]
    public void A_shrunken_brick_gets_its_own_size_back()
    {
        Start(new(Deck: $"0,{Telescope}"), new(Castle: Castle("7000@5,0")));
        NFController.current!.canAutoAttack = false;
        var brick = PartAt(RightCastle, 5, 0)!;
        // The size before the shrinking is the measure, as a castle part needn't have a scale of
        // one.
        var size = brick.Transform.WorldScale.Y;
        Cast(Telescope, brick.heart!.Position.XY());
        Play(3);
        Assert.True(brick.hp < brick.maxHp && brick.Transform.WorldScale.Y <= size);
        Play(8);
        Assert.Equal(size, brick.Transform.WorldScale.Y, .001f);
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 100)]
    public void The_burning_glass_ignites_at_the_fifth_hit(int hits, float fire)
    {
        var ray = GamePara.nfrangeitem["Range_50082"].GetVal("attack", 0f);
        Begin(BurningGlass);
        Cast(BurningGlass, Enemy.heart!.Position.XY());
        PlayUntil(() => Enemy.maxHp - Enemy.hp >= ray * hits);
        // Stops further rays at the wanted count while a fire already lit burns on, so five hits
        // must total 5 * ray + 100.
        Enemy.AddTag("虚无");
        Play(3);
        Assert.Equal(hits * ray + fire, Enemy.maxHp - Enemy.hp);
    }

    [Theory]
    [InlineData(NFActionMountPVELineTip.TipType.直线, "PT[1]")]
    [InlineData(NFActionMountPVELineTip.TipType.抛物线, "30,1,PT[1],BMR[2]")]
    public void A_weapons_line_ends_at_the_enemy_until_it_is_hidden(NFActionMountPVELineTip.TipType type, string data)
    {
        Start();
        var tip = NFModelManager.GetModel("ballista")!.Create(Fight.Object).FindBelow<NFActionMountPVELineTip>(inactiveToo: true)!;
        tip.Transform.Position = Right.heart!.Position.SetX(0);
        (tip.tipType, tip.assistdata) = (type, data);
        var line = tip.Get<Line>()!;
        tip.ShowTip(Left.team!);
        Play(.1);
        // The end may fall up to two units short of the enemy but not beyond him.
        Assert.InRange(Right.Transform.Position.X - line.Points[^1].X, 0, 2);
        tip.HiddenTip();
        Play(.1);
        Assert.Empty(line.Points);
        Assert.Empty(Errors);
    }

    static void Begin(int card, int skin = 0, bool onTheRight = false)
    {
        // The boiler takes the first place in the deck, which is filled with 0 for the other
        // cards.
        var setup = Duelist.Setup(new(Deck: card == Boiler ? $"{card}" : $"0,{card}") { Skin = skin }, new(100002), GamePara.FIGHT_TYPE_Test);
        // Sides are swapped in the setup, so this has to happen before the fight starts.
        if (onTheRight)
            foreach (var user in setup.users.Values) user.team = user.isNpc ? FightDataStruct.UserData.LeftTeam : FightDataStruct.UserData.RightTeam;
        HeadlessFight.Start(setup);
        NFController.current!.canAutoAttack = false;
        Play(3);
        // The gate gun would shoot at what crosses the middle.
        foreach (var gun in Enemy.team!.servants) gun.AddPConver(STOPLOGIC, true);
    }

    static void Cast(int card, Vector2 aim) => Hero.Attack(aim, Hero.GetSkillInfo(card, 0)!);

    static NFHarmableUnit? ServantOf(int card) => Hero.team!.servants.FirstOrDefault(servant => servant.templateId == $"YP_{card}");

    static void Hit(NFHarmableUnit target, float amount)
    {
        target.Harm(NFHarmEvent.Create(1, 1, null, amount, Enemy, target));
        Play(.2);
    }

    /// <summary>
    /// Plays .1 seconds beyond the given time so that the release is handled too: Hold(Key.D, 1.7)
    /// takes 1.8.
    /// </summary>
    static void Hold(Key key, double seconds)
    {
        Keys.Report(key, down: true);
        Play(seconds);
        Keys.Report(key, down: false);
        Play(.1);
    }

    /// <summary>
    /// Returns as soon as the servant exists, which can be before its entrance is over, so callers
    /// play on before they use it.
    /// </summary>
    NFHarmableUnit Summon(int card, Vector2 aim = default)
    {
        Cast(card, aim);
        PlayUntil(() => ServantOf(card) is not null);
        return ServantOf(card)!;
    }

    void AssertShootsAtPointer()
    {
        var point = Screen.Size * new Vector2(.6f, .7f);
        hand.Press(point);
        Play(.6);
        // Arrows already in flight may have been aimed before the press. ToList fixes the set now;
        // a lazy query would take in the new arrow and the wait would not end.
        var earlier = Hero.team!.arrows.Select(static arrow => arrow.GetInfo()).ToList();
        PlayUntil(() => Hero.team.arrows.Any(arrow => !earlier.Contains(arrow.GetInfo())));
        var shot = (NFArrow)Hero.team.arrows.Last!.Value;
        hand.Release();
        // The target is turned back into screen coordinates and may lie up to 2 from the pressed
        // point.
        Assert.Equal(0, Vector2.Distance(point, NFController.FightPointToScreenPoint(shot.targetPos)), 2.0);
    }
}
