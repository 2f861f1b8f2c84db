/*
 * Drives the helpers around scroll views: a handle that drags a list, a list that follows another,
 * a glass that lets some pointer events through, a list that glides back and tags that vanish at
 * its edge. The constructor opens the "scrolling" page for each test, and the last test opens
 * "followers" as well. Positions run down from 1, so a value below .9 or .97 proves that a drag
 * has reached the list.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class ScrollHelperTests : WidgetPageTest
{
    readonly SceneObject page;

    public ScrollHelperTests() => page = Open("scrolling");

    float Scrolled(string list) => page.Child(list)!.Get<ScrollView>()!.VerticalPosition;

    [Fact]
    public void A_handle_drags_a_list_and_another_list_follows()
    {
        Hand.Drag(page.Child("handle")!, new(0, 100));
        Assert.InRange(Scrolled("names"), 0, .9f);
        Hand.Release();
        // Both lists need time to come to rest before their positions can be compared.
        World.RunFor(2);
        Assert.Equal(Scrolled("names"), Scrolled("heads"), .001f);
    }

    [Fact]
    public void Only_what_may_pass_reaches_what_lies_under_the_glass()
    {
        var clicks = 0;
        var go = page.Child("covered/content")!.Child(0).Child("go")!;
        go.Get<Button>()!.Clicked += () => clicks++;
        // The glass holds this click back but lets the drag through: the list moves while clicks
        // stays 0.
        Hand.Click(go);
        Hand.Drag(go, new(0, 100));
        Hand.Release();
        Assert.InRange(Scrolled("covered"), 0, .9f);

        World.RunFor(2);
        page.Child("glass")!.Get<VEventTraversal>()!.pointerClick = true;
        // The counter hangs on the button of child 0, so a click let through to child 2 must leave
        // it at 0. The list is then put back to 1 before go is clicked again.
        Hand.Click(page.Child("covered/content")!.Child(2).Child("go")!);
        Assert.Equal(0, clicks);
        page.Child("covered")!.Get<ScrollView>()!.VerticalPosition = 1;
        Hand.Click(go);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_list_glides_back_and_tags_vanish_before_they_are_cut()
    {
        var view = page.Child("gliding")!.Get<ScrollView>()!;
        // The last tag is the one at the end where the list rests, position 1, so a short drag to
        // the right is enough to push it over the edge.
        var tag = view.Content.Object.FindAllBelow<MyRectMask2D>()[^1].Object;
        World.RunFor(4);
        Assert.Equal((1, 1), (MathF.Round(view.HorizontalPosition, 2), tag.Get<CanvasGroup>()!.Alpha));
        Hand.Drag(view.Object, new(30, 0));
        World.RunFrame(.02);
        Assert.Equal(0, tag.Get<CanvasGroup>()!.Alpha);
        Assert.InRange(view.HorizontalPosition, 0, .97f);
        Hand.Release();
        World.RunFor(4);
        Assert.Equal(1, view.HorizontalPosition, .01f);
    }

    [Fact]
    public void Followers_take_size_and_proportions()
    {
        var followers = Open("followers");
        followers.Get<FollowSample>()!.Width(500);
        followers.Get<FollowSample>()!.Height(120);
        World.RunFrame(.02);
        World.RunFrame(.02);
        Assert.Equal(new Vector2(500, 120), followers.Child("sameSize")!.Rect.Size);
        var (all, byHeight) = (followers.Child("leader/all")!.Rect, followers.Child("leader/byHeight")!.Rect);
        Assert.Equal((new Vector3(-125, -15, 0), new Vector2(175, 45)), (all.LocalPosition, all.Size));
        // Size times scale is compared, so the size as shown counts, whichever of the two the
        // follower changed.
        Assert.Equal(new Vector2(65), byHeight.Size * byHeight.LocalScale.XY());
    }
}
