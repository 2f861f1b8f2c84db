/*
 * Plays the ball game with both heroes passive, so that nothing but the test moves the ball.
 * KickOff starts the fight, stops the opponent's AI and waits for the first ball; Throw then gives
 * the ball a place and a speed, and PlayUntil runs the fight until something shows or time is up.
 * A goal takes the ball away, so AwaitBall must come between Score and the next use of Ball. The
 * last test leaves this setup and lets two computer players finish a duel.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>The rules of the ball game, between two heroes who do nothing by themselves.</summary>
public sealed class BallGameTests : FightTest
{
    /// <summary>
    /// Looked up anew at each use, because every goal ends one ball and a new one is served.
    /// Between the two there is none and this throws.
    /// </summary>
    static NFServant Ball => NFActionMount_03000Control.current!.Get<NFServant>()!;

    static (int Left, int Right) Goals => (Pitch.GoalsOf(Fight.teamL), Pitch.GoalsOf(Fight.teamR));

    static NFActionMount_Range03000 Pitch => NFActionMount_Range03000.current!;

    /// <summary>
    /// Both angles are in degrees from the hero's forward direction. Sixteen directions are steps
    /// of 22.5, so a contact at 120 gives 112.5, which is five steps. Contacts behind the hero turn
    /// forward again: 150 gives 67.5 and 180 gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(15, 0)]
    [InlineData(45, 22.5)]
    [InlineData(-75, -67.5)]
    [InlineData(120, 112.5)]
    [InlineData(150, 67.5)]
    [InlineData(180, 0)]
    public void A_push_snaps_to_sixteen_directions_and_never_goes_straight_back(float contact, float push)
    {
        // Contact and expected push are turned from the same axis, so one table serves heroes
        // facing either way.
        foreach (var forward in (Vector2[])[Vector2.UnitX, -Vector2.UnitX])
            Assert.Equal(0, Vector2.Distance(Turned(forward, push), NFActionMount_03000Mathf.Push(forward, Turned(forward, contact))), .001f);

        static Vector2 Turned(Vector2 axis, float degrees) => Vector2.Transform(axis, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees)));
    }

    /// <summary>
    /// The side walls and the floor return the ball at the speed it came with. The ceiling doesn't:
    /// a ball that rises at 3 leaves downwards at 13.
    /// </summary>
    [Theory]
    [InlineData(14, -5, 10, 0, -10, 0)]
    [InlineData(-14, -5, -10, 0, 10, 0)]
    [InlineData(0, 7, 0, 3, 0, -13)]
    [InlineData(0, -5, 0, -20, 0, 20)]
    public void Walls_bounce_the_ball(float x, float y, float speedX, float speedY, float afterX, float afterY)
    {
        KickOff();
        Throw(new(x, y), new(speedX, speedY));
        // A negative dot product means that the ball now flies against its first direction.
        PlayUntil(() => Vector2.Dot(Ball.trans!.speed, new(speedX, speedY)) < 0, 1);
        Assert.InRange(Vector2.Distance(new(afterX, afterY), Ball.trans!.speed), 0, 1.5f);
        Assert.Equal((0, 0), Goals);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, -1)]
    public void A_hero_blocks_the_ball_until_it_rages(bool rages, int direction)
    {
        KickOff();
        if (rages) NFActionMount_03000Control.current!.Enrage(0);
        var health = Left.hp;
        // Four units at a speed of 12 take a third of a second, well within the limit below.
        Throw(Left.heart!.Position.XY() + new Vector2(4, 0), new(-12, 0));
        PlayUntil(() => Left.hp < health, 1);
        Play(.08);
        // The hero loses health in both cases, so only the direction of flight tells a block from
        // a ball that goes through.
        Assert.Equal(direction, MathF.Sign(Ball.trans!.speed.X));
    }

    [Fact]
    public void A_goal_resets_the_field_and_the_third_wins()
    {
        KickOff();
        // Away from his starting place, or his return after the goal wouldn't show.
        Left.PlaceAt(new(-4, -5, 0));
        Score(Left);
        Assert.Equal((1, 0), Goals);
        Assert.True(Left.FrozenState);
        AwaitBall();
        Assert.False(Left.FrozenState);
        Assert.InRange(Vector3.Distance(Fight.teamL.rolePosition, Left.Transform.Position), 0, .1f);

        // One goal each makes it 2 to 1, so the next one by Left is his third.
        foreach (var scorer in (NFRole[])[Right, Left])
        {
            Score(scorer);
            AwaitBall();
        }
        Score(Left);
        PlayUntil(() => Fight.fightEnd, 3);
        Assert.Equal((3, 1), Goals);
        // The result is 1 when Left wins, 0 when Right does and 2 for a draw; -1 stands for a
        // missing entry.
        Assert.Equal(1, Fight.Result.GetVal("isWin", -1));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("before", 0)]
    [InlineData("during", 0)]
    [InlineData("never", 2)]
    public void In_the_death_mode_a_lead_wins_and_a_tie_ends_in_a_draw(string goal, int outcome)
    {
        GamePara.gameConfig["deadballnormaltime"] = GamePara.gameConfig["deadballdeadtime"] = 20;
        KickOff();
        // Only Left's health is touched, and a game without goals must still end in a draw.
        Left.HpStarChange(1, trriggerEffect: false);
        if (goal == "before") Score(Right);
        PlayUntil(() => GameWidget.instance!.deadModel, 20);
        Play(1);
        // A lead from before ends the fight as soon as the death mode begins; otherwise it goes on
        // until a goal or the end of the time.
        Assert.Equal(goal == "before", Fight.fightEnd);
        if (goal == "during") Score(Right);
        PlayUntil(() => Fight.fightEnd, 20);
        Assert.Equal(outcome, Fight.Result.GetVal("isWin", -1));
    }

    [Fact]
    public void Balls_that_are_served_in_the_rage_phase_rage_too()
    {
        KickOff();
        PlayUntil(() => Pitch.IsRaging, 70);
        Play(5);
        // The ball that was already flying stays calm when the phase begins; only the next one
        // served rages.
        Assert.False(Ball.GetP<bool>("狂暴"));
        Score(Left);
        AwaitBall();
        Assert.True(Ball.GetP<bool>("狂暴"));
        Assert.Equal(Vector3.One, Ball.Transform.LocalScale);
    }

    [Theory]
    [InlineData(false, 3, true)]
    [InlineData(true, 6, false)]
    public void An_empty_rage_bar_stuns_and_a_hit_during_the_stun_protects(bool hitAgain, double seconds, bool stunsAgain)
    {
        KickOff();
        // Shares of the full health: .29 isn't enough and .02 more is, so the bar empties between
        // .29 and .31.
        Hit(.29f);
        Assert.False(Left.VertigoState);
        Hit(.02f);
        if (hitAgain) Hit(.01f);
        // Each Hit itself plays .08 s. Counted from the stunning hit, the first row looks at 2.68
        // s and 3.18 s, either side of 3; the second, with one more hit, at 5.76 s and 6.26 s,
        // either side of 6.
        Play(seconds - .4);
        Assert.True(Left.VertigoState);
        Play(.5);
        Assert.False(Left.VertigoState);
        Hit(.1f);
        Assert.Equal(stunsAgain, Left.VertigoState);

        static void Hit(float share)
        {
            Left.Harm(NFHarmEvent.Create(1, 1, null, share * Left.maxHp, Right, Left));
            Play(.08);
        }
    }

    [Fact]
    public void The_player_flies_by_key_and_sees_where_an_aimed_card_will_push_the_ball()
    {
        KickOff(new() { Buttons = "20010,0,0" });
        var height = Left.Transform.Position.Y;
        Keys.Report(Key.S, down: true);
        Play(.5);
        Keys.Report(Key.S, down: false);
        Play(1);
        Assert.InRange(height - Left.Transform.Position.Y, 1.5f, 4);

        var line = Left.Object.FindBelow<NFActionMount_03000Link>()!.lr;
        var hand = new PointerScript();
        Left.energy = 10;
        hand.Press(GameWidget.instance!.downUIController.SkillItems[1].Object);
        hand.MoveTo(Screen.Size * new Vector2(.8f, .1f));
        Assert.Empty(line.Points);
        // Aiming a little below the ball's middle makes the push slope upwards, so the far end of
        // the line must lie both right of and above 5.
        hand.MoveTo(NFController.FightPointToScreenPoint(Ball.Transform.Position.AddY(-.3f)));
        Assert.Equal(Ball.Transform.Position, line.Points[0]);
        Assert.True(line.Points[1] is { X: > 5, Y: > 5 }, $"{line.Points[1]}");
        hand.Release();
        Assert.Empty(line.Points);
        PlayUntil(() => Ball.trans!.speed.X > 0, 3);
    }

    [Fact]
    public void A_click_on_the_ball_keeps_the_hero_firing_at_it()
    {
        KickOff();
        Play(4);
        // KickOff switched this off, and without it the hero wouldn't fire by himself.
        NFController.current!.canAutoAttack = true;
        var hand = new PointerScript();
        hand.Press(NFController.FightPointToScreenPoint(Ball.Transform.Position));
        hand.Release();
        PlayUntil(() => Ball.trans!.speed.X > 0, 3);
        Assert.Same(Ball, NFController.current.autoLockUnit);
    }

    [Fact]
    public void The_computer_plays_to_a_result_by_goals()
    {
        var duel = new Duel(new(100005) { Difficulty = 3 }, new(100009) { Difficulty = 3 }, seed: 1, GamePara.FIGHT_TYPE_DEADBALL).PlayHeadless();
        var goals = duel.Goals!;
        Assert.NotEqual(goals[0], goals[1]);
        // The goals are listed left side first. The winner must follow from them, whatever the
        // score.
        Assert.Equal(goals[0] > goals[1] ? TeamType.Left : TeamType.Right, duel.Result!.Winner);
        Assert.Empty(Errors);
    }

    static void Throw(Vector2 from, Vector2 speed)
    {
        Ball.PlaceAt(from.WithZ());
        Ball.trans!.SetSpeed(speed.X, speed.Y);
    }

    void KickOff(Duelist? left = null)
    {
        Start(left, type: GamePara.FIGHT_TYPE_DEADBALL);
        // Keeps random critical hits out of the damage that the tests count on.
        Fight.baseCritChance = -1;
        NFController.current!.canAutoAttack = false;
        // The AI is stopped only once it is on duty, so that it can't take up its work after the
        // call.
        PlayUntil(() => Right.Get<BombBallAI>() is { OnDuty: true });
        Right.Get<BombBallAI>()!.StopAI();
        AwaitBall();
    }

    void AwaitBall()
    {
        PlayUntil(() => NFActionMount_03000Control.current is not null);
        // The extra second lets the heroes get back to their places and thaw, which the goal test
        // checks right after this.
        Play(1);
    }

    void Score(NFRole scorer)
    {
        // 1 or -1, the way the scorer faces, so the ball flies at the opponent's end. The height
        // of 4.5 matters: at -5 the same throw meets the wall and bounces.
        var side = scorer.team!.Forward!.Value.X;
        Throw(new(14 * side, 4.5f), new(20 * side, 0));
        PlayUntil(() => NFActionMount_03000Control.current is null, 1);
    }
}
