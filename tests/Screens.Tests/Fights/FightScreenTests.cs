/*
 * Plays a duel through the fight screen and checks casting, merging, the clock, the ultimate,
 * movement, the shows and the results. Most tests call Begin, which starts the fight, stops
 * automatic attacks and records the left or right hero's casts in a list. Pointer and key input
 * then goes in through the hand and Press, and Play lets the fight answer. Tests read the recorded
 * casts, the screen's widgets and the logged errors.
 */
using System.Collections;
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class FightScreenTests : FightTest
{
    readonly PointerScript hand = new();
    /// <summary>
    /// Filled by the handler that Begin adds to the hero, so casts before that are not in it.
    /// </summary>
    readonly List<NFUseSkillEvent> casts = [];

    static GameWidget Hud => GameWidget.instance!;

    static SkillItem Card => Hud.downUIController.SkillItems[1];

    /// <summary>
    /// Worked out from the current size of the screen, so it stays at 80 by 55 percent after a
    /// resize.
    /// </summary>
    static Vector2 Field => Screen.Size * new Vector2(.8f, .55f);

    /// <summary>
    /// The text of the gesture steers the test: its start chooses pointer or key, and its end the
    /// energy, the seal, the way back or Esc.
    /// </summary>
    [Theory]
    [InlineData("tap", 1)]
    [InlineData("drag out", 1)]
    [InlineData("drag out and back", 0)]
    [InlineData("drag out and Esc", 0)]
    [InlineData("key", 1)]
    [InlineData("key without energy", 0)]
    [InlineData("key while sealed", 0)]
    public void A_gesture_casts_once_or_not_at_all_and_leaves_no_aim_behind(string gesture, int expected)
    {
        Begin(energy: gesture.EndsWith("energy", StringComparison.Ordinal) ? 0 : 10);
        Card.LockSkill(gesture.EndsWith("sealed", StringComparison.Ordinal));
        if (gesture.StartsWith("key", StringComparison.Ordinal))
        {
            Press(Key.D1);
        }
        else
        {
            hand.Press(Card.Object);
            if (gesture.StartsWith("drag", StringComparison.Ordinal)) DragToField();
            if (gesture.EndsWith("back", StringComparison.Ordinal)) hand.MoveTo(Card.Object);
            if (gesture.EndsWith("Esc", StringComparison.Ordinal)) Press(Key.Escape);
            // The button is released after Esc too, and this late release must not cast.
            hand.Release();
        }
        Play(1);

        Assert.Equal(expected, casts.Count);
        // Whatever the gesture, no drag, cancel area or stored target may remain, or the next cast
        // would start with an old aim.
        Assert.False(Fight.fightEnd || NFController.current!.skillDraging || Hud.downUIController.cancelSkillArea.Object.Active);
        Assert.DoesNotContain(Card.skillId, NFController.current.setTargetSkillIDHS);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(1334, 750, false)]
    [InlineData(1334, 750, true)]
    [InlineData(960, 1080, false)]
    [InlineData(2560, 1080, true)]
    public void A_drag_casts_at_the_point_under_the_pointer_on_either_side(int width, int height, bool onTheRight)
    {
        Screen.Resize(width, height);
        Begin(onTheRight: onTheRight);
        hand.Press(Card.Object);
        DragToField();
        hand.Release();
        Play(1);

        var target = Assert.Single(casts).targetPos;
        // The view is mirrored for a hero on the right: the same point at 80 percent of the width
        // then has a negative X in the fight.
        Assert.Equal(onTheRight, target.X < 0);
        // The target is turned back into a screen point and must lie within 2 of the pointer; so
        // must the crosshair.
        Assert.Equal(0, Vector2.Distance(Field, NFController.FightPointToScreenPoint(target.WithZ())), 2.0);
        Assert.Equal(0, Vector2.Distance(Field, PointerScript.PlaceOf(Hud.zhunXin.Object)), 2.0);
    }

    [Fact]
    public void The_merge_panel_takes_the_number_keys_and_changes_the_skill()
    {
        Begin();
        // Full fission energy is what makes the merges available.
        GameWidget.Hero!.fissionEnergy = GamePara.fissionEnergy;
        Play(.2);
        var offered = Hud.GetCanMargeSkills();
        Assert.Equal([20055, 30065], offered);
        Press(Key.Z);
        Play(.4);
        // With the panel open, 2 picks the second offer, 30065, instead of casting the second
        // skill, so the list of casts must stay empty.
        Press(Key.D2);
        Play(1);

        Assert.Equal((offered[1], 1), (Card.skillId, GameWidget.canMargeCount));
        Assert.False(Hud.maskBtn.Object.Active);
        Assert.All(Hud.downUIController.SkillItems.Values, button => Assert.Equal(1, button.canvasGroup.Alpha));
        Assert.Empty(casts);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_skill_that_is_replaced_while_it_is_aimed_is_dropped()
    {
        Begin();
        GameWidget.Hero!.fissionEnergy = GamePara.fissionEnergy;
        hand.Press(Card.Object);
        DragToField();
        // The skill changes between press and release. The release must cast neither the old skill
        // nor the new one, and the old aim must be forgotten.
        NFController.current!.SkillFission(Card.skillId, 20055);
        hand.Release();
        Play(1);

        Assert.Equal(20055, Card.skillId);
        Assert.Empty(casts);
        Assert.Empty(NFController.current.setTargetSkillIDHS);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The three digits are minutes and seconds. After 5 s of the 120 there are 115 left, shown as
    /// 155 for 1:55. At 121 the overtime of 60 s has 59 left.
    /// </summary>
    [Theory]
    [InlineData(5, "155", "剩余时间")]
    [InlineData(60, "100", "双倍能量")]
    [InlineData(112, "008", "即将进入加时")]
    [InlineData(121, "059", "加时赛")]
    public void The_clock_counts_down_the_normal_time_and_then_the_overtime(int elapsed, string digits, string tip)
    {
        Begin();
        PlayUntil(() => NFFightSync.current!.startCountdown >= elapsed, elapsed + 5);
        Play(.1);

        var clock = Hud.topTimeController;
        Assert.Equal((digits, tip), (clock.topTime_Num1.Text + clock.topTime_Num2.Text + clock.topTime_Num3.Text, clock.tipLabel.Text));
    }

    [Fact]
    public void The_ultimate_waits_for_full_anger_and_brings_its_cut_in()
    {
        Begin();
        // Without anger the same key does nothing, so the single cast below comes from the second
        // press.
        Press(Key.R);
        Assert.Empty(casts);
        Left.anger = GamePara.needAnger;
        Play(.1);
        Press(Key.R);
        PlayUntil(() => Hud.leftBigImg.Running, 1);

        Assert.Equal(Left.bigSkillId, Assert.Single(casts).skillId);
        PlayUntil(() => !Hud.leftBigImg.Running, 3);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_keys_walk_and_jump()
    {
        Begin();
        var start = Left.Transform.Position;
        Press(Key.D);
        Press(Key.W);
        Assert.True(Left.Transform.Position.X > start.X + .1f && Left.Transform.Position.Y > start.Y + .5f);
    }

    /// <summary>
    /// The key changes while the hero is stunned. He must go by the key's state at the end of the
    /// stun and not by what was held before it.
    /// </summary>
    [Theory]
    [InlineData(NFUnit.StatusType.VERTIGO, false, true)]
    [InlineData(NFUnit.StatusType.STOPLOGIC, false, true)]
    [InlineData(NFUnit.StatusType.STOPLOGIC, true, false)]
    public void After_a_stun_the_hero_does_what_the_keys_say_then(NFUnit.StatusType stun, bool heldBefore, bool heldAfter)
    {
        Begin();
        Keys.Report(Key.D, heldBefore);
        Play(.2);
        Left.AddPConver(stun, true);
        Play(.2);
        Keys.Report(Key.D, heldAfter);
        Play(.2);
        Left.RemovePConver(stun, true);
        Play(.2);
        Assert.Equal(heldAfter, Left.trans!.targetSpeed.X > 0);
    }

    [Fact]
    public void Leaving_in_slow_motion_restores_the_clock_and_removes_the_screen()
    {
        Start(type: GamePara.FIGHT_TYPE_SINGLE);
        Play(2);
        // The step is static, so a slowed one would outlive the fight. It is read before the slow
        // motion begins, to be compared after leaving.
        var step = QelFixedUpdateManager.deltaTime;
        Fight.StartRoutine(Fight.ShowDieTask(Right, 1.5f, 0, null));
        Play(.3);
        Assert.True(QelFixedUpdateManager.deltaTime < step);
        Keys.Report(Key.Escape, down: true);
        PlayUntil(() => GameWidget.instance is null, 1);
        Assert.Equal(step, QelFixedUpdateManager.deltaTime);
    }

    [Fact]
    public void Counting_and_filling_allocate_nothing()
    {
        Begin();
        // The same five seconds are measured with the screen and then without it, and the screen
        // may add nothing.
        var withScreen = CoolDown();
        Hud.Object.Active = false;
        Assert.InRange(withScreen, 0, CoolDown());

        static long CoolDown() => GarbageOf(static () =>
        {
            Left.energy = 0;
            // The cooldown ends after 4 of the 5 s, so the measurement covers the counting, its
            // end and the energy filling up from 0.
            Card.skillInfo!.nowCdTime = QelFixedUpdateManager.time + 4;
            Play(5);
        });
    }

    [Fact]
    public void The_shows_end_by_themselves()
    {
        Begin();
        // Inactive objects are counted too, so that anything a show creates and leaves behind is
        // found at the end.
        var objects = Hud.Object.FindAllBelow<Transform>(inactiveToo: true).Count;
        Hud.PlayJuexing(Right);
        Hud.FightPigShow("狂暴球", 2);
        Hud.fightTopUI.ShowTime(3);
        Hud.leftCombo.AddHit();
        Hud.starControl!.FlyShowNum(Right, GameStarControl.Left, 1);
        // The darkness is the one show here that is ended by hand, through the action it returns.
        // Its hole opens from 0 to 380 within the first second.
        var endBlindness = Hud.BeginDarkMask(() => Left.heart!.Position, 380)!;
        Assert.Equal(0, Hud.darkMask.hole.Size.X);
        Play(1);
        Assert.Equal(380, Hud.darkMask.hole.Size.X);
        Assert.True(Hud.rightJx.Running && Hud.notice.plate.Running && Hud.leftCombo.plate.Running && Hud.darkMask.Running);
        endBlindness();
        Play(6);

        Assert.False(Hud.rightJx.Running || Hud.notice.timer.Active || Hud.leftCombo.plate.Running || Hud.darkMask.Running);
        Assert.Equal("1", Hud.starControl.shows[GameStarControl.Left].imgNum.Text);
        Assert.Equal(objects, Hud.Object.FindAllBelow<Transform>(inactiveToo: true).Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void An_end_table_gives_its_prizes_and_daily_limits()
    {
        Begin();
        // The table mixes good and broken values: the count of 5 is held to its limit of 3,
        // "broken" gives no entry, and 4 times left of 10 are shown as 6 used. A prize of 0 coins
        // is still listed.
        var rewards = FightRewards.Read(new()
        {
            ["isWin"] = 1,
            ["prize"] = new Hashtable { [Player.userId] = new Hashtable { [1] = 30 } },
            ["user_get_dayprize_num"] = "5,3",
            ["coin_day_str"] = "broken",
            ["fight_add_prize_tb"] = new Hashtable { ["coin"] = 20, ["buff_coin"] = new Hashtable { ["add_coin"] = 0, ["less_times"] = 4 } },
        }, Player);

        Assert.Equal((1, 30), (rewards.IsWin, rewards.WeiWangAdd));
        Assert.Equal([20, 0], rewards.Prizes!.Select(prize => prize.count));
        Assert.Equal([(FightResultInfoType.WinPrizeCount, 3, 3), (FightResultInfoType.BuffCoin, 6, 10)], rewards.Infos);
        Assert.Empty(FightRewards.Read([], Player).Infos);
    }

    /// <summary>
    /// The notice needs a fight type that gives chests and a known list of prizes without one. An
    /// empty list counts as known, null does not.
    /// </summary>
    [Theory]
    [InlineData(GamePara.FIGHT_TYPE_1V1, "1000100,30", true)]
    [InlineData(GamePara.FIGHT_TYPE_ARENA_WAR, "", true)]
    [InlineData(GamePara.FIGHT_TYPE_ARENA_WAR, "12,1", false)]
    [InlineData(GamePara.FIGHT_TYPE_ARENA_WAR, null, false)]
    [InlineData(GamePara.FIGHT_TYPE_FPVSFP, "1000100,30", false)]
    public void A_winner_without_a_chest_reads_that_his_places_are_full(string type, string? prizes, bool told)
    {
        Begin();
        Fight.fightType = type;
        var screen = ZUITool.instance!.ShowFightResult(null, "a", 3, "b", 1, 1, 0, prizes is null ? null : Prize.StrToPrizeList(prizes), [])!;
        Play(6);
        Assert.Equal(told, screen.fullSlots.ActiveInScene);
    }

    static void Press(Key key)
    {
        Keys.Report(key, down: true);
        Play(.1);
        Keys.Report(key, down: false);
        Play(.1);
    }

    /// <summary>
    /// Moves in two steps, the first 20 short of the goal in both directions, so that the pointer
    /// also travels over the field.
    /// </summary>
    void DragToField()
    {
        hand.MoveTo(Field - new Vector2(20));
        hand.MoveTo(Field);
        Play(.1);
    }

    /// <summary>
    /// Both sides get the same duelist. The teams must be swapped before the fight starts; energy
    /// and the cast handler come after three seconds, so that the start changes neither.
    /// </summary>
    void Begin(float energy = 10, bool onTheRight = false)
    {
        var duelist = new Duelist(Deck: "0,20055,30065", Level: 5) { Buttons = "20012,20010,20032" };
        var setup = Duelist.Setup(duelist, duelist, GamePara.FIGHT_TYPE_Test);
        if (onTheRight)
            foreach (var user in setup.users.Values) user.team = user.isNpc ? FightDataStruct.UserData.LeftTeam : FightDataStruct.UserData.RightTeam;
        HeadlessFight.Start(setup);
        NFController.current!.canAutoAttack = false;
        Play(3);
        var hero = GameWidget.Hero!;
        hero.energy = energy;
        hero.OnUseSkill += casts.Add;
        Play(.1);
    }
}
