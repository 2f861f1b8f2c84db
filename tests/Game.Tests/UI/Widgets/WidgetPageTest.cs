namespace Keepfall.Game.Tests;

/// <summary>Base of tests that try widgets on their pages of the studio.</summary>
public abstract class WidgetPageTest : UiManagerTest
{
    public override void Dispose()
    {
        base.Dispose();
        Assert.Empty(Errors);
    }

    /// <summary>Opens a page in the middle of the screen.</summary>
    protected SceneObject Open(string page)
    {
        var opened = Assets.Load<Template>("ui", "samples", page).Create(Ui.ACanvas.Object);
        World.RunFor(.1);
        return opened;
    }

    /// <summary>Clicks the control of that name and lets it work.</summary>
    protected void Click(SceneObject page, string name)
    {
        Hand.Click(page.FindAllBelow<UiVisual>().First(visual => visual.Name == name).Object);
        World.RunFor(.1);
    }
}
