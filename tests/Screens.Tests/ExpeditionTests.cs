/*
 * Checks the expedition map: scrolling, dragging and zooming, walks, the return from a fight, and
 * the message box. OpenMap fills the player with sample data and then opens the widget. Results of
 * a fight travel through the static BigMapWidget.FIGHT_RESULT, which therefore has to be set
 * before the map opens; the clock then runs long enough for the scenes that follow to finish.
 */
using System.Collections;
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class ExpeditionTests : ScreenTest
{
    readonly PointerScript pointer = new();

    static ZUserData Player => ZUserData.instance!;

    static BigMapWidget Map => BigMapWidget.instance!;

    [Fact]
    public void Scrolling_over_known_land_creates_no_objects()
    {
        OpenMap(columns: 36);
        // They come and go by the clock.
        Map.airShips.Object.Active = Map.airShips.line.Object.Parent!.Active = false;
        // The first round may create what it needs; only the second, over the same land, must
        // leave the number of transforms unchanged.
        Scroll();
        var before = World.FindAll<Transform>().Count;
        Scroll();
        Assert.Equal(before, World.FindAll<Transform>().Count);

        void Scroll()
        {
            // The six moves add up to zero on both axes, so unless the map's bounds cut one short,
            // a round ends where it began.
            foreach (var way in new Vector2[] { new(-2000, 0), new(0, -1500), new(4000, 0), new(0, 3000), new(-4000, 0), new(2000, -1500) })
                for (var step = 0; step < 10; step++)
                {
                    Map.showPanel.AnchoredPosition = Map.GetCurrentShowCenterRange(Map.showPanel.AnchoredPosition + way / 10);
                    World.RunFrame(.02);
                }
        }
    }

    [Theory]
    [InlineData(1334, 750)]
    [InlineData(2400, 900)]
    [InlineData(800, 700)]
    public void The_map_stays_under_the_pointer_that_drags_or_zooms_it(int width, int height)
    {
        Screen.Resize(width, height);
        OpenMap(columns: 36);
        Map.showPanel.AnchoredPosition = default;
        var at = Screen.Size * new Vector2(.4f, .45f);
        pointer.Press(at);
        // The drag starts with a small move before the place is noted, so a distance needed to
        // begin dragging doesn't count as an error.
        pointer.MoveTo(at + new Vector2(20, 0));
        var place = PlaceUnder(Pointer.Position);
        pointer.MoveTo(at + new Vector2(80, -60));
        Assert.InRange(Vector2.Distance(place, PlaceUnder(Pointer.Position)), 0, 1);
        // Held for a while, it doesn't glide.
        World.RunFor(1);
        pointer.Release();

        // Noted again, because the drag has moved the map. The zoom must keep this point under the
        // pointer, to within one unit of the panel.
        place = PlaceUnder(at);
        Pointer.Report(new(PointerEventKind.Wheel, at, Wheel: new(0, -2)));
        World.RunFrame(.02);
        Assert.InRange(Vector2.Distance(place, PlaceUnder(at)), 0, 1);
    }

    [Fact]
    public void A_walk_that_is_cut_short_has_arrived_and_leaves_no_mask()
    {
        OpenMap(columns: 36);
        List<GridPos> way = [new(13, 13), new(13, 14), new(13, 15)];
        Map.PlayerMove(way, way.ToDictionary(static cell => cell, static _ => 1), null);
        // The strength that must remain at the end of the walk, given while it is still under way.
        BigMapWidgetTools.RecordEndPhysicalPower(41);
        World.RunFor(.2);
        Assert.True(ZWaitingMask.OPEN_COUNT > 0);
        // Closing after .2 seconds interrupts the walk. The player must still stand on its last
        // cell with the recorded strength, and the mask count must be back at 0, or input would
        // stay blocked.
        Map.Close();
        World.RunFrame(.02);
        Assert.Equal((0, new GridPos(13, 15), 41), (ZWaitingMask.OPEN_COUNT, Player.GetBigMapCurrentPos(), Player.bigMap_PhysicalPower));
    }

    /// <summary>Without prizes, the server hasn't accepted the victory.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(1, true)]
    public void After_a_siege_the_castle_is_held_only_if_the_server_has_paid(int result, bool isPaid)
    {
        var castle = GamePara.bigmap_lattices.Things.First(static thing => thing.dataHt.GetVal("name", "") == "海风营");
        // Result 1 without a prize must end like a defeat: the castle isn't held, and NEXT_ID
        // still points at it.
        BigMapWidget.FIGHT_RESULT = new() { ["fightStartData"] = castle, ["ap"] = castle.ap, ["result"] = result };
        if (isPaid) BigMapWidget.FIGHT_RESULT["prize"] = new Hashtable { ["gem"] = 40 };
        OpenMap(columns: 36);
        World.RunFor(15);
        Assert.Equal((isPaid, 0), (CastleInfoItem.IsHeld(castle.id), ZWaitingMask.OPEN_COUNT));
        Assert.Equal(isPaid ? 0 : castle.id, BigMapCastleTip.NEXT_ID);
        Assert.NotNull(Map.tipPanel.TipOf(castle));
    }

    [Fact]
    public void After_a_camp_the_counter_waits_for_the_gems_of_the_fight_and_of_its_event()
    {
        var camp = GamePara.bigmap_lattices.Things.First(static thing => thing is { latticeMapType: LatticeMapType.Monster, IsFought: true });
        // An event with a prize of its own, so that its gems arrive separately from those of the
        // fight.
        var left = GamePara.bigmap_event.First(static row => row.Value.GetVal("prize", "") != "");
        var found =
            new Hashtable { ["posid"] = camp.id, ["event_id"] = left.Key, ["event_result"] = new List<int>(), ["prize_tb"] = new Hashtable { ["gem"] = 60 } };
        var prize = new Hashtable { ["gem"] = 5, ["event_info"] = new List<Hashtable> { found } };
        BigMapWidget.FIGHT_RESULT = new() { ["fightStartData"] = camp, ["ap"] = camp.ap, ["result"] = 1, ["prize"] = prize };
        // The account already holds everything: 100 from before, 5 from the fight and 60 from the
        // event. The counter holds back what hasn't been presented, so it shows 165 - 65 = 100,
        // then 105, and 165 once the event's dialog is closed.
        Player.GetUser()["gem"] = 165;
        OpenMap(columns: 36);
        Assert.Equal(100, Ui.ShownCount(PrizeType.gem));
        World.RunFor(15);
        Assert.Equal(105, Ui.ShownCount(PrizeType.gem));
        World.FindAll<BigMapOnceEventDialog>().Single().closeBt.Click();
        World.RunFor(8);
        Assert.Equal(165, Ui.ShownCount(PrizeType.gem));
    }

    [Fact]
    public void The_box_keeps_the_newest_twenty_messages()
    {
        OpenMap(columns: 36);
        for (var number = 1; number <= 23; number++) BigMapWidgetTools.RecordBehaviorMessage(3, 0, 0, show: false, 0, $"#{number}");
        var lines = Map.infoController.messages.FindAllBelow<RichText>().ToList();
        // Of 23 messages the first three are dropped, so the lines run from #4 at the top to #23.
        // Only the endings are compared, as a line may begin with other text.
        Assert.Equal((20, true, true),
            (lines.Count, lines[0].Text.EndsWith("#4", StringComparison.Ordinal), lines[^1].Text.EndsWith("#23", StringComparison.Ordinal)));
    }

    static void OpenMap(int columns)
    {
        ExpeditionSample.Fill(Player, columns);
        Ui.OpenWidget<BigMapWidget>();
        World.RunFor(1);
    }

    /// <summary>
    /// Converts a screen position to the map's own coordinates. If the map follows the pointer, the
    /// result stays the same while both move.
    /// </summary>
    static Vector2 PlaceUnder(Vector2 position)
    {
        Assert.True(Ui.uiCamera.ScreenToLocal(Map.showPanel, position, out var place));
        return place;
    }
}
