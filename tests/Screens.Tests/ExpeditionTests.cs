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
        Scroll();
        var before = World.FindAll<Transform>().Count;
        Scroll();
        Assert.Equal(before, World.FindAll<Transform>().Count);

        void Scroll()
        {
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
        pointer.MoveTo(at + new Vector2(20, 0));
        var place = PlaceUnder(Pointer.Position);
        pointer.MoveTo(at + new Vector2(80, -60));
        Assert.InRange(Vector2.Distance(place, PlaceUnder(Pointer.Position)), 0, 1);
        // Held for a while, it doesn't glide.
        World.RunFor(1);
        pointer.Release();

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
        BigMapWidgetTools.RecordEndPhysicalPower(41);
        World.RunFor(.2);
        Assert.True(ZWaitingMask.OPEN_COUNT > 0);
        Map.Close();
        World.RunFrame(.02);
        Assert.Equal((0, new GridPos(13, 15), 41), (ZWaitingMask.OPEN_COUNT, Player.GetBigMapCurrentPos(), Player.bigMap_PhysicalPower));
    }

    static void OpenMap(int columns)
    {
        ExpeditionSample.Fill(Player, columns);
        Ui.OpenWidget<BigMapWidget>();
        World.RunFor(1);
    }

    static Vector2 PlaceUnder(Vector2 position)
    {
        Assert.True(Ui.uiCamera.ScreenToLocal(Map.showPanel, position, out var place));
        return place;
    }
}
