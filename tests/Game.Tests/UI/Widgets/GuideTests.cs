/*
 * Tests what leads a player through the game: a pointing finger, a spotlight, a picture booklet
 * and a finger with a hint. The page opened in the constructor has buttons that start the first
 * three, and the tests click them and look for the result in the World or on the page. Near
 * compares centres in world space, as pointer and target have different parents.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class GuideTests : WidgetPageTest
{
    readonly SceneObject page;

    public GuideTests() => page = Open("guides");

    static void Near(SceneObject target, UiRect pointer) => Assert.True(Vector3.Distance(target.Rect.GetCenterPos(), pointer.Position) < .001f);

    [Fact]
    public void One_finger_points_at_one_target_after_the_other()
    {
        foreach (var target in page.Child("targets")!.Children.ToArray())
        {
            Click(page, "point");
            // Single also checks that the dialog is used again or replaced and never doubled.
            Near(target, Assert.Single(World.FindAll<FingerDialog>()).fingerTras);
        }
        // One click more than there are targets closes the finger.
        Click(page, "point");
        Assert.Null(FingerDialog.current);
    }

    [Fact]
    public void The_spotlight_closes_in_on_its_target_and_follows_it()
    {
        var light = page.FindBelow<HoleController>()!;
        Click(page, "light");
        // The hole begins larger than its final 400 and shrinks while it fades in.
        Assert.True(light.holeImage.SizeDelta.X > 400);
        World.RunFor(.4);
        Assert.Equal((new Vector2(400), 1), (light.holeImage.SizeDelta, light.canvasGroup.Alpha));
        Near(page.Child("targets/activity")!, light.holeImage);

        light.moveSpeed = .01f;
        Click(page, "light");
        var way = page.Child("targets/shop")!.Rect.GetCenterPos() - light.holeImage.Position;
        // Slowed down, the light must still be on its way just after the click, which shows that
        // it travels and doesn't jump.
        Assert.True(way.Length() > .01f);
        // Without a target the hole is hidden.
        light.enableTarget = null;
        World.RunFor(.1);
        Assert.False(light.holeImage.Object.Active);
    }

    [Fact]
    public void Pictures_are_turned_and_the_last_one_flies_away()
    {
        Click(page, "pictures");
        var help = World.Find<NewGuideUI>()!;
        Assert.Equal(("1/3", false), (help.pageLabel.Text, help.leftBtn.Object.Active));
        Click(help.Object, "rightBtn");
        Click(help.Object, "rightBtn");
        Assert.Equal("3/3", help.pageLabel.Text);
        Click(help.Object, "leftBtn");
        Assert.Equal("2/3", help.pageLabel.Text);
        Click(help.Object, "rightBtn");
        Click(help.Object, "rightBtn");
        // From 2/3 the first click reaches the last picture and the second sends the booklet off;
        // this third one comes during the flight and must do no harm.
        Click(help.Object, "rightBtn");
        World.RunFor(.4);
        Assert.False(help.IsLive());
    }

    [Theory]
    [InlineData(-1, false, "点击这里", 0)]
    [InlineData(0, true, "新", -1)]
    [InlineData(1, true, "新", 1)]
    public void A_finger_has_its_hint_on_either_side(int side, bool shown, string text, int place)
    {
        var finger = page.FindBelow<FingerEffect>()!;
        finger.LoadContent("新", side);
        var hint = finger.Object.Child("hint")!;
        Assert.Equal((shown, text), (hint.Active, finger.contextText.Text));
        if (place != 0) Assert.Equal(place, MathF.Sign(hint.Rect.AnchoredPosition.Y));
    }
}
