/*
 * Checks that ZDialog hides its object on a click outside it, and that the mask it lays beneath
 * follows the dialog's state and life.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class ClickAwayTests : UiManagerTest
{
    [Fact]
    public void A_click_beside_the_dialog_hides_it_and_its_mask_comes_and_goes_with_it()
    {
        var hidden = 0;
        var dialog = new SceneObject("dialog", new UiRect { SizeDelta = new(300, 200) }, Ui.SCanvas.Object) { Layer = Layers.UI };
        dialog.Add<Image>();
        dialog.Add<ZDialog>().OnHide += () => hidden++;
        // Lies over both dialog and mask, so the place of a click has to decide, not the object
        // that it hits.
        var above = new SceneObject("above", new UiRect { SizeDelta = new(1000) }, Ui.SCanvas.Object) { Layer = Layers.UI };
        above.Add<Image>();
        World.RunFrame(.02);

        var mask = Ui.SCanvas.Object.Child(0);
        Assert.Equal(("dialog_mask", Ui.SCanvas.Object.Rect.Size), (mask.Name, mask.Rect.Size));
        Hand.Click(dialog);
        Assert.True(dialog.Active);
        // 200 from the centre is outside the dialog's half width of 150 but still on the image
        // above.
        Hand.Click(PointerScript.PlaceOf(dialog, new Vector2(200, 0)));
        Assert.Equal((false, false, 1), (dialog.Active, mask.Active, hidden));
        dialog.Active = true;
        Assert.True(mask.Active);
        dialog.DestroyNow();
        World.RunFrame(.02);
        Assert.False(mask.IsLive());
    }
}
