/*
 * Checks how screens replace one another, cover the view while loading, and are unloaded. Each
 * finished load puts the screen's name into loaded through OnLoadComplete. A screen is there only
 * after a frame has run, so the helper Open runs a short one at once, while two tests call
 * Ui.OpenWidget themselves to choose the moment.
 */
namespace Keepfall.Game.Tests;

public sealed class ScreenTests : UiManagerTest
{
    readonly List<string> loaded = [];

    public ScreenTests() => Ui.OnLoadComplete += screen => loaded.Add(screen.Name);

    [Fact]
    public void A_screen_takes_the_place_of_the_one_before_unless_it_opens_beside_it()
    {
        Open<SampleScreen>();
        var first = SampleScreen.instance;
        // Opening the screen again keeps the instance but reports a load once more, which is why
        // its name is in loaded twice.
        Open<SampleScreen>();
        Assert.Same(first, SampleScreen.instance);
        Open<BesideScreen>();
        // A screen with isMutex off doesn't become the current one, and it survives when
        // OtherScreen replaces SampleScreen.
        Assert.Same(first, ZWidgetBase.current);
        Open<OtherScreen>();
        Assert.Equal((null, true), (SampleScreen.instance, BesideScreen.instance is not null));
        Assert.Equal(["SampleScreen", "SampleScreen", "BesideScreen", "OtherScreen"], loaded);
        Assert.Equal(["BesideScreen", "OtherScreen"], Ui.LoadedUi.Select(screen => screen.Name));
    }

    [Fact]
    public void The_screen_is_covered_until_the_new_one_is_there()
    {
        Ui.OpenWidget<SampleScreen>();
        // The mask carries the screen's name, so it can be asked for before the load is done.
        Assert.Equal((true, 0), (Ui.ContainWaitingMask("ZUITool.OpenWidgetTask:SampleScreen"), loaded.Count));
        World.RunFrame(.02);
        Assert.Equal((0, 1), (ZWaitingMask.OPEN_COUNT, loaded.Count));
    }

    [Fact]
    public void A_missing_screen_opens_nothing_and_leaves_nothing_covered()
    {
        Open<MissingScreen>();
        Assert.Equal((0, 0, 0), (ZWaitingMask.OPEN_COUNT, loaded.Count, Errors.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Unloading_takes_the_hidden_screens_and_on_request_all(bool all)
    {
        Open<SampleScreen>();
        Open<BesideScreen>();
        // Inactive is what counts as hidden: with false just this screen goes, with true
        // SampleScreen goes as well.
        BesideScreen.instance!.Object.Active = false;
        Ui.UnLoadAllUi(all);
        World.RunFrame(.02);
        Assert.Equal((all, null), (SampleScreen.instance is null, BesideScreen.instance));
        Assert.Equal(all ? 0 : 1, Ui.LoadedUi.Count);
    }

    /// <summary>
    /// Halves round to the even neighbour, as Math.Round does by default: 2.5 gives 2 and 3.5 gives
    /// 4.
    /// </summary>
    [Theory]
    [InlineData(.4, 0)]
    [InlineData(2.5, 2)]
    [InlineData(3.5, 4)]
    public void Analytics_hears_how_long_a_screen_was_open(double seconds, int told)
    {
        List<object> durations = [];
        ZLog.Event += Keep;
        Ui.OpenWidget<SampleScreen>();
        World.RunFrame(seconds);
        SampleScreen.instance!.Close();
        // The event is static, so a handler left on it would go on hearing screens closed by later
        // tests.
        ZLog.Event -= Keep;
        Assert.Equal([told], durations);

        void Keep(string name, IReadOnlyDictionary<string, object> properties) => durations.Add(properties["view_duration"]);
    }

    void Open<T>() where T : ZWidget<T>
    {
        Ui.OpenWidget<T>();
        World.RunFrame(.02);
    }
}
