/*
 * Plays a castle fight through its own screen, with a scripted pointer and reported keys as the
 * input. Begin starts the fight with a fixed deck and sets the energy to 20; the tests that play a
 * fight call it first. They then pick up, place or remove parts and compare the screen, the left
 * castle and the logged errors. Energy recovers while time runs, so it is checked against ranges
 * and not exact values.
 */
using System.Collections;
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class CastleCoreScreenTests : FightTest
{
    const int Cannon = 7007, Wall = 7013;

    /// <summary>
    /// The order matters: the cannon comes first, so key 1 picks it up.
    /// </summary>
    static readonly int[] deck = [Cannon, Wall, 7010, 7012, 7109, 7008, 7020];

    readonly PointerScript hand = new();

    static CastleCoreWidget Hud => CastleCoreWidget.instance!;

    [Theory]
    [InlineData(1334, 750, "click")]
    [InlineData(2560, 1080, "click")]
    [InlineData(1334, 750, "drag")]
    [InlineData(1334, 750, "key")]
    public void A_part_stands_where_its_cells_were_green_and_the_next_card_follows(int width, int height, string how)
    {
        Screen.Resize(width, height);
        Begin();
        var place = PointerScript.PlaceOf(Hud.castleDragRects[2, 0].Object);
        // A key or a click leaves the part at the pointer until a second click puts it down. In a
        // drag the button stays down from the card to the cell, and the release builds.
        if (how == "key") Press(Key.D1);
        else hand.Press(CardOf(Cannon).Object);
        if (how == "click") hand.Release();
        hand.MoveTo(place);
        // The green cells are read while the part is still carried, because they show where it
        // would stand.
        var green = Hud.castleDragRects.Cast<CastleDragRect>().Where(static cell => cell.bgImage.Sprite == cell.underSprite)
            .Select(static cell => (cell.x, cell.y));
        Assert.Equal([(2, 0)], green);
        if (how == "drag") hand.Release();
        else hand.Click(place);

        Assert.Equal("YP_02080", PartAt(LeftCastle, 2, 0)?.templateId);
        // The sixth card, 7008, moves into the place of the cannon, and the cannon goes to the end
        // of the deck.
        Assert.Equal([7008, Wall, 7010, 7012, 7109, 7020, Cannon], Hud.allCardCastleIDs);
        Assert.InRange(Hud.curEnergy, 16, 17);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("too dear")]
    [InlineData("no room")]
    [InlineData("beside the castle")]
    [InlineData("right button")]
    [InlineData("Esc")]
    public void A_part_that_is_not_built_costs_nothing(string why)
    {
        Begin();
        // Walls in rows 0 and 2 leave the cannon no room in column 2.
        foreach (var row in why == "no room" ? new[] { 0, 2 } : []) Build(Wall, 2, row);
        // Another point of energy may be due at any moment.
        Hud.curEnergy = why == "too dear" ? 1 : 20;
        var parts = LeftCastle.unitToStagePagesDic.Count;
        Press(Key.D1);
        hand.Button = why == "right button" ? PointerButton.Right : PointerButton.Left;
        // An offset of 800 takes the pointer off the castle. The click below is made wherever this
        // move ended, with the button chosen above.
        hand.MoveTo(PointerScript.PlaceOf(Hud.castleDragRects[2, 0].Object, new(why == "beside the castle" ? 800 : 0, 0)));
        if (why == "Esc") Press(Key.Escape);
        else hand.Click(Pointer.Position);

        Assert.Equal((CurrentOperationType.None, parts), (Hud.currentOperationType, LeftCastle.unitToStagePagesDic.Count));
        Assert.InRange(Hud.curEnergy, why == "too dear" ? 1 : 20, 21);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_part_taken_down_gives_back_a_third_of_its_cost_and_is_not_counted_as_lost()
    {
        Begin();
        Build(Cannon, 2, 0);
        Play(.5);
        hand.Click(PointerScript.PlaceOf(Hud.castleDragRects[2, 0].Object));
        Assert.Equal("+2", Hud.refundText.Text);
        Press(Key.Delete);
        Play(.1);
        // Build took no energy, so about 20 is left here. The refund of 2 is not yet paid after .1
        // s, but must be within the next second.
        Assert.InRange(Hud.curEnergy, 20, 21);
        Play(1);
        Assert.InRange(Hud.curEnergy, 22, 24);
        Assert.Equal((null, 0), (PartAt(LeftCastle, 2, 0), CastleCoreController.Current!.castleKillCount));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Energy_recovers_also_in_a_pause()
    {
        Begin();
        Press(Key.Escape);
        Play(6);
        Assert.True(CastleCoreController.Current!.PauseRoutine);
        // Six seconds on top of 20 must bring at least one point and at most six. The check above
        // makes sure that the fight really was paused.
        Assert.InRange(Hud.curEnergy, 21, 26);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_special_card_is_gone_only_when_the_hero_casts_it(bool isFrozen, int left)
    {
        Begin();
        // The stock is one card, so a cast leaves 0 and a refused cast 1. The button's count and
        // the player's own stock must agree.
        ZUserData.instance!.SetCastleChallengeSpecialCard(new[] { new Hashtable { ["skill_id"] = 99001, ["skill_num"] = 1 } });
        Left.AddPConver(NFUnit.StatusType.FROZEN, isFrozen);
        Play(.2);
        Press(Key.Q);
        hand.Click(PointerScript.PlaceOf(Hud.castleDragRects[7, 3].Object, new(200, 0)));
        Assert.Equal(left, Hud.skillItemPanel.FindAllBelow<CastleCoreSkill>()[0].count);
        Assert.Equal(left, ZUserData.instance.CastleChallageSpecialCardDic[99001]);
        Assert.Null(NFSkillTips.current!.CurrentSkillInfo);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Carrying_a_part_over_the_field_allocates_nothing()
    {
        Begin();
        Press(Key.D1);
        hand.MoveTo(PointerScript.PlaceOf(Hud.castleDragRects[2, 0].Object));
        Hud.curEnergy = GamePara.pve_enegry_max;
        var mode = CastleCoreController.Current!;
        var withScreen = Watch();
        Hud.Object.Active = false;
        // The first measurement has the screen on, the second has it off. The screen allocates
        // nothing if the first is no greater than the second.
        Assert.InRange(withScreen, 0, Watch());

        long Watch()
        {
            // Nobody acts, so that all that is allocated is the screen's.
            mode.PauseRoutine = true;
            // The first second after the pause begins is left out of the measurement.
            Play(1);
            var garbage = GarbageOf(() => Play(3));
            mode.PauseRoutine = false;
            return garbage;
        }
    }

    [Theory]
    [InlineData(35, 5)]
    [InlineData(80, 20)]
    public void An_endless_level_counts_down_to_the_next_wave_also_across_its_jump(float now, float expected)
    {
        var level = new LevelConfigData { allTime = 90, endLessCycleTime = 30 };
        // Key points are stored as shares of the 90 s, here waves at 10, 40 and 70 s. At 35 the
        // next is 5 s away. At 80 there are 10 s to the end, a jump back by 30 to 60, and 10 s
        // more to the wave at 70.
        foreach (var time in (float[])[10, 40, 70]) level.keyPointDatas.Add(new() { timeRate = time / 90 });
        Assert.Equal(expected, CastleCoreWidget.NextWaveIn(level, now, overTime: 0), .01);
    }

    /// <summary>
    /// Waits up to 40 s for the screen and its opening show, and sets the energy after that, so
    /// that what recovers meanwhile does not count.
    /// </summary>
    void Begin()
    {
        LoadingConfig.CastleCoreFight(5, [.. deck], selfCastleLevel: 1, skillItemDataStr: "99001,1|99002,1");
        PlayUntil(static () => CastleCoreWidget.instance is { uiState: true, startShow.startOver: true }, 40);
        Hud.curEnergy = 20;
    }

    /// <summary>
    /// Builds through the manager and not by a card, so the hand stays as it was. The usual checks
    /// still apply, and a refused part fails the test here.
    /// </summary>
    static void Build(int part, int column, int row) =>
        Assert.True(NFAutoAddCastleManager.Instance.CreateCastle(TeamType.Left, column, row, part, level: 1, ignoreCheck: false));

    static CastleCoreItem CardOf(int part) => Hud.itemPanelContentTrans.FindAllBelow<CastleCoreItem>().Find(card => card.castleID == part)!;

    /// <summary>
    /// Time runs after both reports, so that the fight sees the key down and then up again.
    /// </summary>
    static void Press(Key key)
    {
        Keys.Report(key, down: true);
        Play(.04);
        Keys.Report(key, down: false);
        Play(.04);
    }
}
