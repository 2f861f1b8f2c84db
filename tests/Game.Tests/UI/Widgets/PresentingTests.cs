/*
 * Opens two studio pages and checks how things present themselves over time: a sign that stays
 * level on a tilting ship, a canvas drawn in front, a crew member that moves and returns to its
 * place, and background lights that pulse until switched off.
 */
namespace Keepfall.Game.Tests;

public sealed class PresentingTests : WidgetPageTest
{
    [Fact]
    public void Things_keep_upright_in_front_and_shown_as_they_are_told()
    {
        var page = Open("presenting");
        var (ship, sign) = (page.Child("ship")!.Transform, page.Child("ship/sign")!.Transform);
        World.RunFor(.7);
        // It may be upright just now.
        for (var i = 0; i < 40 && MathF.Abs(ship.LocalAngles.Z) <= 1; i++) World.RunFor(.1);
        // Only a tilted ship can show that the sign turns against it, so the loop above waits up
        // to 40 * .1 = 4 s for an angle above 1.
        Assert.True(MathF.Abs(ship.LocalAngles.Z) > 1);
        Assert.Equal(0, sign.WorldAngles.Z, .01f);
        Assert.Equal(Ui.ACanvas.DrawOrder + 1, page.Child("order/front")!.Get<Canvas>()!.DrawOrder);

        var place = page.Child("crew/second")!.Rect.LocalPosition;
        Click(page, "weak");
        Click(page, "again");
        Assert.False(page.Child("coins/shine")!.Active);
        Assert.True(page.Child("crew/second")!.Rect.LocalPosition.Length() < place.Length());
        // Each Click runs only .1 s, so the move was still under way above; now it must end
        // exactly at the first place.
        World.RunFor(.6);
        Assert.Equal(place, page.Child("crew/second")!.Rect.LocalPosition);
    }

    [Fact]
    public void Places_breathe_until_they_are_switched_off()
    {
        var page = Open("breathing");
        Click(page, "alarm");
        World.RunFor(2);
        var ground = NewBg.current!;
        Assert.InRange(ground.rangeFlash.Color.A, .15f, .3f);
        Click(page, "off");
        Assert.False(ground.breath2.Active || ground.rangeFlash.Object.Active || ground.breath.Active);
    }
}
