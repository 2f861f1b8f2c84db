/*
 * Checks how a unit is seen and heard: hiding, sound names by tag, waiting animations and the news
 * of a landing. The first three work directly on the Unit of the base class. The last builds its
 * own ground and jumper, because standing is found out while the world runs and the test moves the
 * unit in between.
 */
namespace Keepfall.Game.Tests;

public class UnitLookTests : BattleTest
{
    [Fact]
    public void What_was_hidden_is_shown_again_and_nothing_else()
    {
        var seen = new SceneObject("seen", Unit.Object).Add<SpriteVisual>();
        var off = new SceneObject("off", Unit.Object).Add(new SpriteVisual { Enabled = false });
        // Belongs to a unit of its own, so hiding the one that carries it must leave it alone.
        var other = new SceneObject("rider", Unit.Object).Add<NFUnit>().Object.Add<SpriteVisual>();
        var effect = new SceneObject("effect", Unit.Object).Add<ParticleEffect>();
        Unit.Hidden(null);
        Assert.Equal((false, false, true, false), (seen.Enabled, off.Enabled, other.Enabled, effect.Object.Active));
        Assert.True(Unit.GetInfo()!.hidden);
        // Brings back the sprite that Hidden switched off and leaves the one that was off before.
        // The effect's object stays inactive.
        Unit.Show();
        Assert.Equal((true, false, true, false), (seen.Enabled, off.Enabled, other.Enabled, effect.Object.Active));
    }

    [Fact]
    public void Names_are_found_by_tag_or_else_the_default_one()
    {
        Unit.SetSound(new() { [NFResType.Hit] = new() { ["default"] = "thud", ["ice"] = "crack", ["fire"] = "hiss" } });
        // The names follow the tags in the order asked, not that of the table, and wind is passed
        // over. The default counts only when no tag matches.
        Assert.Equal(["hiss", "crack"], Unit.GetSound(NFResType.Hit, "fire", "wind", "ice"));
        Assert.Equal(["thud"], Unit.GetSound(NFResType.Hit, "wind"));
        Assert.Empty(Unit.GetSound(NFResType.Start, "ice"));
    }

    [Fact]
    public void A_view_that_fails_to_play_a_waiting_animation_gives_nothing_to_end()
    {
        var ended = false;
        Unit.OnPlayStayAnim = (action, _, _, _) => action == "aim" ? () => ended = true : throw new InvalidOperationException("no such animation");
        Unit.PlayStayAnim("aim", loop: true, isStop: false)!();
        Assert.True(ended);
        Assert.Null(Unit.PlayStayAnim("", loop: true, isStop: false));
        Assert.Null(Unit.PlayStayAnim("dance", loop: true, isStop: false));
        // A single error shows that the empty name never reached the view, which would have thrown
        // for it as well.
        Assert.Contains("no such animation", Assert.Single(Errors));
    }

    [Fact]
    public void Both_sides_hear_when_a_unit_lands_or_leaves_the_ground()
    {
        List<string> heard = [];
        Fight.teamL.OnStandLandState += e => heard.Add($"own {e.stateType}");
        Fight.teamR.OnStandLandState += e => heard.Add($"other {e.stateType}");
        var ground = new SceneObject("ground").Add(new BoxShape { Size = new(10, 2) }).Object.Add<NFStage>();
        Fight.teamL.down = ground;
        var jumper = new SceneObject("jumper").Add<NFServant>();
        jumper.Transform.Position = new(0, 2.5f, 0);
        jumper.Object.Add<NFCheckUnitState>();
        jumper.Init([]);
        World.RunFor(.1);
        jumper.MyStart(0, 1, Fight.teamL, null, new());
        World.RunFor(.1);
        Assert.Empty(heard);
        // Two of the four heights change the state: the unit lands at 1.9, still stands at 1.5 and
        // 2, and leaves at 2.1. Both teams hear each change once.
        foreach (var height in (float[])[1.9f, 1.5f, 2, 2.1f])
        {
            jumper.Transform.Position = new(0, height, 0);
            World.RunFor(.1);
        }
        Assert.Equal(["own 站立地面", "other 站立地面", "own 离开地面", "other 离开地面"], heard);
    }
}
