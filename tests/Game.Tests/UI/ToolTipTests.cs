/*
 * Checks how tips break their text, where they lie beside a point, how they close and which dialog
 * an item id opens. Tips are reached through the static ToolInfoDialog.current, and the item table
 * is static too, so the constructor fills it before each test. Positions are given in canvas units
 * and turned into world points by At, which lets results be compared with the same numbers.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class ToolTipTests : UiManagerTest
{
    const int Coins = 1000100, Skill = 10001, Chest = 5;

    public ToolTipTests() => GamePara.toolConfig = new() { [Coins] = new() { ["name"] = "金币", ["describe"] = "到处都能用" } };

    static ToolInfoDialog Tip => ToolInfoDialog.current!;

    /// <summary>
    /// Twelve characters still fit on one line. Thirteen become 9 and 4 instead of leaving a single
    /// character behind, and 99 become nine lines of 11. A text that already has a line break is
    /// left as it is, even with 20 characters in a line.
    /// </summary>
    [Theory]
    [InlineData(0, 12, "12")]
    [InlineData(0, 13, "9 4")]
    [InlineData(0, 14, "10 4")]
    [InlineData(0, 20, "12 8")]
    [InlineData(0, 24, "12 12")]
    [InlineData(0, 99, "11 11 11 11 11 11 11 11 11")]
    [InlineData(3, 20, "3 20")]
    public void Long_texts_are_broken_into_even_lines(int first, int rest, string lengths)
    {
        var text = (first > 0 ? new string('字', first) + "\n" : "") + new string('字', rest);
        Assert.Equal(lengths, string.Join(' ', ToolInfoDialog.BreakLines(text).Split('\n').Select(line => line.Length)));
    }

    /// <summary>
    /// The full stop is the thirteenth character, so the first line runs one over twelve to keep
    /// it.
    /// </summary>
    [Fact]
    public void No_line_begins_with_punctuation() =>
        Assert.Equal("英雄技能和战塔的总战力量。\n高过守军就能拿下", ToolInfoDialog.BreakLines("英雄技能和战塔的总战力量。高过守军就能拿下"));

    /// <summary>Where the bubble lies, seen from the point, and where its pointer points.</summary>
    [Theory]
    [InlineData(0, 0, 0, 1, 0)]
    [InlineData(0, 360, 0, -1, 180)]
    [InlineData(650, 0, -1, 0, 90)]
    [InlineData(-650, 360, 1, 0, 270)]
    public void The_tip_finds_room_beside_its_place(float x, float y, int right, int up, float angle)
    {
        Ui.ToolDialog("名称", "说明", At(x, y));
        var (middle, size) = (Tip.dialog.LocalPosition.XY(), Tip.dialog.Size);
        var beside = middle - new Vector2(x, y);
        // The tip counts as beside the point when its middle is further away than half its width.
        // Only otherwise is above or below judged.
        Assert.Equal((right, up), (MathF.Abs(beside.X) > size.X / 2 ? MathF.Sign(beside.X) : 0, right == 0 ? MathF.Sign(beside.Y) : 0));
        Assert.Equal(angle, Tip.pointer.LocalAngles.Z, 1f);
        Assert.True(MathF.Abs(middle.X) + size.X / 2 <= 667 && MathF.Abs(middle.Y) + size.Y / 2 <= 375);
    }

    [Fact]
    public void A_tip_takes_its_owner_along_and_closes_with_a_tap_anywhere()
    {
        var (moved, closed) = (0f, 0);
        ToolInfoDialog.flushEvent = by => moved = by;
        ToolInfoDialog.onClose = () => closed++;
        Ui.ToolDialog("名称", "说明", At(660, 0), isFlush: true);
        var tip = Tip;
        Assert.True(moved > 0);
        // The owner is told how far to move, and the tip lies at the point shifted by that same
        // distance.
        Assert.Equal(660 - moved, tip.dialog.LocalPosition.X, .5f);

        // While the row moves below it, the tip isn't there yet.
        Hand.Click(new Vector2(100));
        Assert.Equal(0, closed);
        Wait(.7);
        Hand.Click(new Vector2(100));
        // A second tap during closing must not report the close again. The static flushEvent is
        // cleared as well, so the next tip can't move this owner.
        Hand.Click(new Vector2(100));
        Assert.Equal((1, null), (closed, ToolInfoDialog.flushEvent));
        Wait(.3);
        Assert.False(tip.IsLive());
    }

    [Theory]
    [InlineData(false, 200)]
    [InlineData(true, 20000)]
    public void Items_are_told_of_one_at_a_time_and_on_request_above_all(bool raised, int order)
    {
        Ui.OpenToolDialog(Coins, default);
        var first = Tip;
        Ui.OpenToolDialog(Coins, default, isChangeOrder: raised);
        Assert.False(first.IsLive());
        Assert.Equal(("金币", "到处都能用"), (Tip.awardName.Text, Tip.awardInfo.Text));
        Wait(.1);
        // A raised tip has a canvas of its own at 20000; an ordinary one has none and is drawn
        // with the shared canvas at 200.
        Assert.Equal(order, (Tip.Get<Canvas>() ?? Ui.SCanvas).DrawOrder);
        // This id is missing from the item table, so no tip is made.
        Assert.Null(Ui.ToolDialog(1000200, default(Vector3)));
    }

    [Fact]
    public void Skills_and_chests_have_dialogs_of_their_own()
    {
        // Skill items carry an offset of 2000000: 2010001 opens the dialog of skill 10001.
        Ui.OpenToolDialog(Skill + 2000000, default, isChangeOrder: true);
        // An id that must not open a second skill dialog, or Assert.Single below fails.
        Ui.OpenToolDialog(7000, default);
        var skill = Assert.Single(World.FindAll<SkillInfoDialog>());
        Wait(.1);
        Assert.Equal((Skill, CardInfoToolType.Skill, 20002), (skill.id, skill.type, skill.Get<Canvas>()!.DrawOrder));
        Ui.OpenToolDialog(Chest, default);
        Assert.Equal(Chest, World.Find<BoxInfoDialog>()!.boxId);
    }

    Vector3 At(float x, float y) => Ui.SCanvas.Transform.PointToWorld(new(x, y, 0));
}
