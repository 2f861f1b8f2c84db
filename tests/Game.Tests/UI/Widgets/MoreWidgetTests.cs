/*
 * Checks widgets that fit their size, text or place to what they are given: rows and grids, a rank
 * shown as number or stars, a control with states, and labels as wide as their text. The page
 * comes from the constructor, after the tables, and Of finds a widget by type and name.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class MoreWidgetTests : WidgetPageTest
{
    readonly SceneObject page;

    public MoreWidgetTests()
    {
        GameTables.Load();
        page = Open("more-widgets");
    }

    [Fact]
    public void A_row_grows_from_the_edge_that_stays_and_a_grid_is_nearly_square()
    {
        var (row, grid) = (Of<AutomaticSize>("row"), Of<AutomaticSize>("grid"));
        Assert.Equal([new(132, 60), new(102, 66)], new[] { row.Object.Rect.Size, grid.Object.Rect.Size });
        Assert.Equal([new(8, 8), new(44, 8), new(94, 8)], row.Object.Children.ToArray().Select(child => child.Get<RelativeUI>()!.Position));
        var right = row.Object.Rect.PointToWorld(new(row.Object.Rect.Area.Max, 0));
        row.h_element_interval = 20;
        World.RunFrame(.1);
        // Two gaps lie between the three children. At 20 instead of 6 they add 2 × 14 = 28 to the
        // width of 132.
        Assert.Equal(160, row.Object.Rect.Size.X);
        // The right edge stays where it was in the world, so the row has grown to the left.
        Assert.Equal(right.X, row.Object.Rect.PointToWorld(new(row.Object.Rect.Area.Max, 0)).X, .001f);
    }

    [Fact]
    public void Prestige_turns_into_stars_at_the_top_where_it_may()
    {
        var rank = page.FindBelow<RankNumberOrStarShowByRichLabel>()!;
        var (top, star) = (RankNumberOrStarLevelShow.ShowStarNumber, RankNumberOrStarLevelShow.OneStarNeedRankNumber);
        // Stars count what lies above the limit, rounded up: one point more already makes a star,
        // a full step is still one, and the next point begins the second.
        Assert.Equal([$"{top - 1}", "x0", "x1", "x1", "x2"], new[] { top - 1, top, top + 1, top + star, top + star + 1 }.Select(Shown));
        Assert.Equal(new Vector2(34), rank.rankIcon.Rect.Size);
        rank.SetIsStarShow(false);
        Assert.Equal($"{top}", Shown(top));

        string Shown(int points)
        {
            rank.Load(points);
            return rank.content.Text;
        }
    }

    [Fact]
    public void A_state_moves_and_shows_what_its_value_says()
    {
        var gate = Of<StatusControl>("gate");
        gate.SetStatus(Side.Right);
        // No state has the value 7, so the control stays as Right left it.
        gate.SetStatus(7);
        Assert.Equal((40, true), (gate.Object.Rect.AnchoredPosition.X, gate.controls[0].changeActives[0].go!.Active));
        Click(page, "left");
        Assert.Equal((-40, false), (gate.Object.Rect.AnchoredPosition.X, gate.controls[0].changeActives[0].go!.Active));
    }

    [Fact]
    public void A_text_is_as_wide_as_its_letters_up_to_its_limit()
    {
        var (brief, lengthy) = (Of<TextAutoSize>("short"), Of<TextAutoSize>("long"));
        // One hundredth wider than the letters need.
        Assert.Equal(brief.text!.PreferredSize.X * 1.01f, brief.Object.Rect.Size.X, .01f);
        Assert.Equal(150, lengthy.Object.Rect.Size.X);
        // At the limit of 150 the text wraps and grows in height instead.
        Assert.True(lengthy.Object.Rect.Size.Y > brief.Object.Rect.Size.Y);
    }

    /// <summary>
    /// Throws unless exactly one widget of the type has the name.
    /// </summary>
    T Of<T>(string name) where T : Component => page.FindAllBelow<T>().Single(found => found.Name == name);

    enum Side { Left, Right }
}
