/*
 * Plays the fight scene with the project's own content. The constructor finds both sides, hands
 * the left hero to the player and stops whatever acts by itself, so the tests alone decide what
 * happens. They steer by keys, by pointer or by direct calls on the left side, then run the world
 * and read places, health and animation tracks. World and assets are static, so Dispose resets the
 * one and then closes the other for the next test.
 */
using System.Numerics;
using Keepfall.ContentBuilder;
using Keepfall.Game;
using Keepfall.Tests;

namespace Keepfall.Content.Tests;

public sealed class FightSceneTests : WorldTest
{
    readonly DemoFighter left, right;

    public FightSceneTests()
    {
        Assert.Empty(ProjectContent.Open(_ => { }));
        ZUITool.Create();
        Scenes.Load("fight");
        World.RunFor(1);
        (left, right) = (Side("LeftSide"), Side("RightSide"));
        // From now on the left hero waits for the player, and nobody shoots at him.
        Press(Key.D);
        foreach (var mind in World.FindAll<DemoMind>()) mind.Enabled = false;
        foreach (var machines in World.FindAll<DemoMachines>()) machines.Enabled = false;
        World.Find<DemoFlyer>()!.Object.Active = false;
        // Gives what was already under way time to end before a test measures health or places.
        World.RunFor(3);
    }

    public override void Dispose()
    {
        base.Dispose();
        World.Reset();
        Assets.CloseAll();
    }

    [Fact]
    public void The_hero_walks_jumps_and_shoots_the_other_one()
    {
        var hero = left.Hero;
        var start = hero.Place;
        Keys.Report(Key.A, true);
        World.RunFor(.3);
        // The left hero faces right, so walking left with A plays the backward walk, on track 1.
        Assert.Equal("Back off", hero.Object.FindBelow<Skeleton>()!.Playing(1)!.Name);
        Keys.Report(Key.A, false);
        World.RunFor(.3);
        Assert.InRange(start.X - hero.Place.X, 1, 2);

        var ground = hero.Place.Y;
        Press(Key.W);
        World.RunFor(.3);
        Assert.InRange(hero.Place.Y - ground, 2, 3);
        World.RunFor(1);
        // Compared without tolerance: a landing must put the hero back at exactly the height he
        // left.
        Assert.Equal(ground, hero.Place.Y);

        var health = right.Hero.Role.hp;
        Press(Key.J);
        World.RunFor(2.5);
        Assert.True(right.Hero.Role.hp < health);
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_stood_on_a_destroyed_part_drops_onto_what_is_below()
    {
        var castle = left.Castle;
        var pole = castle.Units.Single(unit => unit.Name == "banner-pole");
        // Several walls bear this name; the rightmost one is taken.
        var wall = castle.Units.Where(unit => unit.Name == "window-wall").MaxBy(unit => unit.Transform.Position.X)!;
        var height = pole.Transform.Position.Y;
        // Put a little above the wall, the hero falls onto it within the next half second, and
        // only then is his height noted.
        left.Hero.PutAt(wall.Transform.Position.XY() + new Vector2(0, 2.2f));
        World.RunFor(.5);
        var stood = left.Hero.Place.Y;

        // The first hit takes 40% and must only crack the wall. The second takes all the health
        // that is left, read anew, and destroys it.
        castle.Hit(wall, wall.hp * .4f);
        Assert.True(wall.Object.Child("heart/cracks1")!.Active);
        castle.Hit(wall, wall.hp);
        World.RunFor(2);
        // About 1.31 units. The pole must drop by just that much; the hero gets a wider tolerance.
        var rows = 2 * 1.0204f / 1.56f;
        Assert.Equal(height - rows, pole.Transform.Position.Y, .01);
        Assert.Equal(stood - rows, left.Hero.Place.Y, .1);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_hero_can_fight()
    {
        for (var role = 100001; role <= 100012; role++)
        {
            // Take replaces the hero, so left.Hero has to be read again in each round and the one
            // killed in the last round doesn't matter.
            left.Take(role);
            Press(Key.J);
            World.RunFor(.5);
            Assert.True(World.Find<DemoShot>() is not null, $"hero {role} shoots nothing");
            left.Hero.Hit(9999);
            World.RunFor(1.5);
            // Only the start of the name is compared, since the heroes' death animations needn't
            // be named alike.
            Assert.StartsWith("die", left.Hero.Object.FindBelow<Skeleton>()!.Playing(20)!.Name);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void Effects_and_numbers_are_used_again()
    {
        var effects = EffectManager.current!;
        var first = effects.CreateEffect("hit", default, Quaternion.Identity)!;
        World.RunFor(1);
        // A finished effect is switched off and kept, and the next request for the same name gets
        // the same object, moved to the new place.
        Assert.False(first.Object.Active);
        Assert.Same(first, effects.CreateEffect("hit", new(3, 0, 0), Quaternion.Identity));
        Assert.Equal(3, first.Transform.Position.X);
        Assert.Null(effects.CreateEffect("no such effect", default, Quaternion.Identity));

        var numbers = HarmNumberManager.current!.Object;
        // Numbers that aren't in use wait as children of the manager. Showing one takes it out,
        // and it must be back within two seconds, or the stock would shrink with each hit.
        var waiting = numbers.ChildCount;
        foreach (var kind in Enum.GetValues<NumColor>())
        {
            // Left alone, the hero would begin to play.
            Press(Key.D);
            DemoNumbers.Show(default, 40, kind);
            Assert.Equal(waiting - 1, numbers.ChildCount);
            World.RunFor(2);
            Assert.Equal(waiting, numbers.ChildCount);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_mouse_aims_attacks_and_skills()
    {
        var hand = new PointerScript();
        hand.Press(new Vector2(700, 600));
        Assert.True(World.Find<DemoAim>()!.Object.Active);
        hand.Release();
        Assert.Equal("attack", left.Hero.Object.FindBelow<Skeleton>()!.Playing(3)!.Name);

        // A skill is dragged to where it shall go; it costs energy.
        var cards = World.FindAll<SkillItem>();
        hand.Press(cards[0].Object);
        hand.MoveTo(new Vector2(900, 500));
        // While one card is dragged the other three are dimmed to .3; letting go restores them
        // all.
        Assert.Equal([1f, .3f, .3f, .3f], cards.Select(card => card.ui.Get<CanvasGroup>()!.Alpha));
        hand.Release();
        Assert.All(cards, card => Assert.Equal(1, card.ui.Get<CanvasGroup>()!.Alpha));
        World.RunFor(1);
        Assert.False(cards[0].CanUse);
        Assert.True(World.FindAll<DemoShot>().Count > 2);

    }

    [Fact]
    public void Esc_and_the_exit_ask_before_they_lead_home()
    {
        // The first Escape opens the question and the second dismisses it, so the fight goes on.
        Press(Key.Escape);
        World.RunFor(.5);
        Press(Key.Escape);
        World.RunFor(.5);
        Assert.Null(World.Find<ZGameDialog>());
        Assert.Equal("fight", Scenes.Active);

        var hand = new PointerScript();
        hand.Click(World.Find<GameWidget>()!.Object.Child("bg/gameTopUI/exitBtn")!);
        World.RunFor(.5);
        hand.Click(World.Find<ZGameDialog>()!.confirmBut.Object);
        World.RunFrame(.02);
        Assert.Equal("mainScene", Scenes.Active);
        Assert.Empty(Errors);
    }

    static DemoFighter Side(string name) => World.FindAll<DemoFighter>().Single(side => side.Name == name);

    /// <summary>
    /// Holds the key for one frame and lets it go for another, so each press also moves the world
    /// on by .04 seconds.
    /// </summary>
    static void Press(Key key)
    {
        Keys.Report(key, true);
        World.RunFrame(.02);
        Keys.Report(key, false);
        World.RunFrame(.02);
    }
}
