/*
 * Covers stages, the platforms units stand on: finding the surface under a point, keeping the
 * team's lookup table and way-finding platforms up to date, breaking, repair, looks and effects.
 * Most tests put platforms on `Side`, start the team's checks, change a stage and advance some
 * steps before looking, because changes are picked up over time. `Under` is the common probe and
 * gives null where nothing carries.
 */
namespace Keepfall.Game.Tests;

public class StageTests : BattleTest
{
    NFTeam Side => Fight.teamL;

    NFStage? Under(float x, float y, float tolerance = .3f) => Side.CheckStage(new(x, y, 0), tolerance, out _, ignoreNull: true);

    static void Hit(NFStage stage, float harm) => stage.DiffHp(NFHarmEvent.Create(1, 1, null, harm, stage.GetInfo()!, stage.GetInfo()), isSync: true);

    /// <summary>
    /// The tops lie at 1, 4 and 5, and a surface may be above the point by at most the tolerance.
    /// At height 3.5 the top at 5 is 1.5 away, so tolerance 5 finds it and tolerance 1 falls back
    /// to the lowest stage. The edge at x 4 still counts, while 4.1 does not.
    /// </summary>
    [Theory]
    [InlineData(1, 9, .3f, 2)]
    [InlineData(0, 4, .3f, 1)]
    [InlineData(1, 3.5f, 5, 2)]
    [InlineData(1, 3.5f, 1, 0)]
    [InlineData(1, 2.5f, 5, 0)]
    [InlineData(4, 9, .3f, 0)]
    [InlineData(4.1f, 9, .3f, -1)]
    public void The_highest_surface_within_reach_is_found(float x, float y, float tolerance, int index)
    {
        NFStage[] stages = [Platform(Side, new(0, 0, 4, 1)), Platform(Side, new(0, 3, .5f, 1)), Platform(Side, new(0, 4, 2, 1))];
        // Index -1 makes `ElementAtOrDefault` give null, the answer for no stage.
        Assert.Same(stages.ElementAtOrDefault(index), Under(x, y, tolerance));
    }

    [Fact]
    public void The_table_and_the_platforms_follow_a_stage_that_moves_breaks_and_is_used_again()
    {
        var stage = Platform(Side, new(0, 0, 2, 1));
        Side.StartCheckStageMove();
        Side.StartInitFindWayStruct();
        stage.Transform.SetPosX(11);
        stage.StageMoveChange();
        Step();
        // The stage is 2 wide and placed by its centre, so x 11 puts its left edge at 10. The old
        // place must be empty as well.
        Assert.Equal((null, stage, 10), (Under(1, 1), Under(11, 1), Assert.Single(Side.FindWayPlanStructs!).PlanLeft));

        Hit(stage, 100);
        World.RunFor(.2, .04);
        // Using the broken stage again must not revive its old entries in the table, the platforms
        // or the team's list.
        Start(stage, 50, new() { ["canstand"] = 1, ["hp"] = 5 });
        Assert.Null(Under(11, 1));
        Assert.Empty(Side.FindWayPlanStructs!);
        Assert.Empty(Side.stages);
    }

    [Fact]
    public void A_repairable_stage_waits_hidden_and_comes_back_whole()
    {
        var stage = Platform(Side, new(0, 0, 2, 1), new() { ["canrepair"] = 1, ["修复状态"] = false, ["修复时间"] = 1f });
        Side.StartCheckStageMove();
        Side.StartCheckStageRepair();
        var ends = 0;
        stage.OnMyDestroy += _ => ends++;
        stage.hp = 0;
        stage.MyDestroy(null);
        // Breaking a stage twice may announce its end only once.
        stage.MyDestroy(null);
        // Setting up the map again must not bring the broken stage back into the table.
        Side.InitMapCollider(init: true);
        // More steps than the repair below needs, but nothing happens while `修复状态` is false. Once
        // it is set, the stage returns between steps 24 and 28 with full health, and the flag
        // falls back to false.
        Step(50);
        Assert.Equal((1, true, null), (ends, stage.Active, Under(1, 1)));

        stage.SetP("修复状态", true);
        Step(24);
        Assert.Null(Under(1, 1));
        Step(4);
        Assert.Equal((stage, 100, false), (Under(1, 1), stage.hp, stage.GetP<bool>("修复状态")));
    }

    [Theory]
    [InlineData(true, 100, true)]
    [InlineData(false, 1, false)]
    public void An_indestructible_stage_takes_no_harm_or_gives_way_at_health_1(bool byRow, float hp, bool carries)
    {
        var stage = Platform(Side, new(0, 0, 2, 1), new() { ["cantdestroy"] = byRow ? 1 : 0 });
        Side.StartCheckStageMove();
        // Set in both rows, so the table row alone makes the difference. With it the hit is
        // ignored. Without it health stops at 1 and the stage stays active, but it no longer
        // carries anyone and leaves the team's list.
        stage.cantDestroy = true;
        stage.SetDestroyType();
        Hit(stage, 500);
        Step(2);
        Assert.Equal((true, hp, carries, carries), (stage.Active, stage.hp, Under(1, 1) == stage, Side.stages.Contains(stage)));
    }

    /// <summary>
    /// The look with the highest limit below the health wins: .7 passes .6 but not .9. The limit
    /// itself is not enough, so at .3 nothing is shown.
    /// </summary>
    [Theory]
    [InlineData(1, "high")]
    [InlineData(.7f, "middle")]
    [InlineData(.45f, "variant")]
    [InlineData(.3f, "")]
    public void The_look_follows_the_health(float rate, string shown)
    {
        var home = new SceneObject("stage");
        SceneObject Look(string name) => new(name, home);
        var stage = home.Add(new NFStage
        {
            damageShowStructs =
            [
                new() { hpRate = .3f, showObjs = [Look("variant"), Look("variant")] },
                new() { hpRate = .9f, showObj = Look("high") },
                new() { hpRate = .6f, showObj = Look("middle") },
            ],
        });
        stage.UpdateShow(rate);
        Assert.Equal(shown, string.Join(' ', home.Children.ToArray().Where(look => look.Active).Select(look => look.Name)));
    }

    [Fact]
    public void Effects_given_to_one_stage_do_not_reach_the_others_of_its_kind()
    {
        var (stage, other) = (Platform(Side, new(0, 0, 1, 1)), Platform(Side, new(2, 0, 1, 1)));
        // Both stages hold the same table object here, so `SetEffect` must not write into it. The
        // stage keeps its own `default` and gains `fire`, while the other still answers `fire`
        // with its default.
        stage.effects = other.effects = new() { [NFResType.Stop] = new() { ["default"] = "own" } };
        stage.SetEffect(new() { [NFResType.Stop] = new() { ["default"] = "map", ["fire"] = "burn" } });
        Assert.Equal(["own", "burn"], stage.GetEffect(NFResType.Stop, "default", "fire"));
        Assert.Equal(["own"], other.GetEffect(NFResType.Stop, "fire"));
    }
}
