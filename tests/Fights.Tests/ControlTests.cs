/*
 * Drives a fight through NFController as a player's input would and checks the effect on heroes,
 * camera, aim and skills. Begin starts the fight and waits until control is allowed, then switches
 * off automatic attacks so that shots don't disturb the checks. Aims are given as fight
 * coordinates and turned into screen points by OnScreen, because the controller takes screen
 * positions. Control reads the current controller at each use, so it follows a newly started
 * fight.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class ControlTests : FightTest
{
    const int Volley = 20010, Phalanx = 10100;

    static NFController Control => NFController.current!;

    static Vector2 OnScreen(float x, float y) => NFController.FightPointToScreenPoint(new(x, y, 0));

    void Begin(Duelist? left = null, Duelist? right = null)
    {
        Start(left ?? new(Deck: $"0,{Volley},20012"), right);
        PlayUntil(Control.CanControl);
        Control.canAutoAttack = false;
    }

    [Fact]
    public void The_hero_walks_and_jumps_until_the_tutorial_stops_it()
    {
        Begin();
        var start = Left.Transform.Position;
        Control.Move(1);
        Play(.5);
        Assert.True(Left.Transform.Position.X > start.X + .5f);
        Control.StopMove();
        Play(.5);
        // The position is taken again after half a second of rest, because the next check demands
        // that it stays exactly the same.
        start = Left.Transform.Position;
        Control.Move(-1);
        Control.Jump();
        Play(.3);
        Assert.Equal(start, Left.Transform.Position);
        Control.RestartMove();
        Control.Jump();
        Play(.3);
        Assert.True(Left.Transform.Position.Y > start.Y + 1);
    }

    [Fact]
    public void A_flying_hero_stays_in_the_picture()
    {
        Begin();
        Left.AddPConver(NFUnit.StatusType.CANFLY, true);
        Left.PlaceAt(Left.Transform.Position.AddY(20));
        Play(.1);
        var feet = Left.Transform.Position.XY();
        // A height above 0 shows that the hero still flies; otherwise a fall back into the picture
        // would pass as well.
        Assert.True(Left.canFly && feet.Y > 0);
        Assert.True(NFCamera.current!.cameraRange.Contains(feet + new Vector2(0, 3)));
    }

    [Theory]
    [InlineData(100009)]
    [InlineData(100010)]
    public void A_hero_at_the_end_of_his_castle_is_drawn_inside_the_picture(int hero)
    {
        const float SpriteMargin = .15f;
        Begin(new(hero), new(hero));
        Left.PlaceAt(Left.trans!.limitBound!.Value.Min.WithZ());
        Right.PlaceAt(Right.trans!.limitBound!.Value.Max.WithZ());
        Play(1);
        foreach (var role in (NFRole[])[Left, Right])
        {
            var body = role.Object.FindBelow<SkeletonVisual>()!;
            var furthest = 0f;
            foreach (var corner in body.Quads.Vertices) furthest = Math.Max(furthest, MathF.Abs(body.Transform.PointToWorld(corner.Position.WithZ()).X));
            // The lower limit of 10 fails a body without vertices, which would leave furthest at
            // 0, and one that isn't out at the side.
            Assert.InRange(furthest, 10, NFCamera.current!.cameraRange.Max.X + SpriteMargin);
        }
    }

    [Fact]
    public void The_hero_drops_through_a_floor_but_not_through_the_ground()
    {
        Begin(new(Castle: Castle("7000@5,0 7000@5,1 7000@5,2 7007@5,3")));
        var ground = Left.team!.down!.nfCollider.colls[0].Bounds.Max.Y;
        var top = LeftCastle.Pages.Select(page => page.pageUnitInfo?.unit).OfType<NFStage>()
            .Where(stage => stage.canStand).MaxBy(stage => stage.Transform.Position.Y)!;
        Left.PlaceAt(top.Transform.Position.AddY(4));
        Play(1.5);
        Assert.True(Left.Transform.Position.Y > ground + 1);
        // Drops left over after he reaches the ground must not take him through it.
        for (var i = 0; i < 8; i++)
        {
            Control.Drop();
            Play(.6);
        }
        Assert.True(Left.trans!.IsGround());
        Assert.Equal(ground, Left.Transform.Position.Y, .1f);
    }

    /// <summary>
    /// A row holds the skill, the aimed X, the X expected back and whether the aim is accepted as
    /// it is. Volley at -7.5 returns false and -7, while -6.9 passes unchanged. Phalanx is limited
    /// on both sides: 6 becomes 2 and -12 becomes -7.
    /// </summary>
    [Theory]
    [InlineData(Volley, -7.5f, -7, false)]
    [InlineData(Volley, -6.9f, -6.9f, true)]
    [InlineData(Phalanx, 6, 2, false)]
    [InlineData(Phalanx, -12, -7, false)]
    public void The_aim_is_kept_within_its_limits(int skill, float aimed, float corrected, bool unchanged)
    {
        Begin();
        Assert.Equal(unchanged, Control.CheckCanTarget(skill, OnScreen(aimed, 2), out var revised));
        Assert.Equal(corrected, NFController.ScreenPointToFightPoint(revised).X, .01f);
    }

    [Fact]
    public void A_cast_is_counted_and_a_hidden_skill_is_refused()
    {
        Begin();
        var skill = Left.GetSkillInfo(Volley, 0)!;
        Left.energy = 10;
        Control.HideSkill(Volley);
        Control.HideSkill(Phalanx);
        Control.ReshowSkill(Phalanx);
        // A zero vector is the sign of refusal. The single use counted at the end shows that this
        // attempt left no count.
        Assert.Equal(Vector3.Zero, Control.Attack(auto: false, OnScreen(5, 2), skill, 0, selfClick: false));
        Control.ReshowSkill(Volley);
        Control.AttackCD(Volley);
        Assert.Equal(Right.heart!.Position.XY(), Control.Attack(auto: true, default, skill, 0, selfClick: false).XY());
        Assert.Equal(1, NFController.skillUseCountDic[Volley]);
    }

    [Fact]
    public void A_release_locks_the_candidate_under_the_pointer_and_else_the_hero()
    {
        Begin(right: new(Castle: Castle("7000@7,0")));
        var wall = PartAt(RightCastle, 7, 0)!;
        Control.SetAutoLockUnit(wall);
        // The order matters: the second release, away from the wall, starts with the wall locked
        // and so shows that the lock moves to the hero.
        foreach (var (point, locked) in new (Vector3, NFUnit)[] { (wall.heart!.Position, wall), (new(0, 8, 0), Right) })
        {
            Control.SetTarget(OnScreen(point.X, point.Y), auto: false, 0);
            Control.UnSetTarget(0);
            Assert.Same(locked, Control.autoLockUnit);
        }
    }

    [Fact]
    public void A_tapped_skill_leaves_the_held_attack_where_the_player_aims_it()
    {
        Begin();
        Control.canAutoAttack = true;
        List<Vector2> shots = [];
        Control.OnClickScreen += click => shots.Add(click.worldPos);
        Control.SetTarget(OnScreen(6, 3), auto: false, 0);
        // Volley is tapped with a default position and then cancelled. The held attack, skill 0,
        // must still fire at (6, 3) rather than at that position.
        Control.SetTarget(default, auto: true, Volley);
        Control.CancelSkill(Volley, 1);
        PlayUntil(() => shots.Count > 0);
        Assert.Equal(6, shots[0].X, .01f);
        Assert.Equal(3, shots[0].Y, .01f);
    }

    [Fact]
    public void A_fission_is_paid_and_applied_once()
    {
        Begin();
        // The slot is looked up while Volley is still in it, since the fission replaces the skill
        // there.
        var slot = Left.GetSkillInfoIndex(Left.GetSkillInfo(Volley, 0)!);
        List<int> made = [];
        Control.OnSkillFission += (id, _) => made.Add(id);
        // One point short, the fission must do nothing; with the exact price it leaves 0 and
        // reports a single new skill.
        Left.fissionEnergy = GamePara.fissionEnergy - 1;
        Control.SkillFission(Volley, 20012);
        Assert.Empty(made);
        Left.fissionEnergy = GamePara.fissionEnergy;
        Control.SkillFission(Volley, 20012);
        Assert.Equal(0, Left.fissionEnergy);
        Play(.2);
        Assert.Equal([20012], made);
        Assert.Equal(20012, Left.skillInfos[slot].id);
        Assert.Empty(Errors);
    }
}
