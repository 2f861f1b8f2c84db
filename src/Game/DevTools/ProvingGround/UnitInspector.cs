/*
 * Shows one page of readings about the unit chosen on the proving ground. A page is a function
 * from a unit to readings; the tab methods swap it through Show, and Refresh runs it. Refresh
 * comes from a change of choice, from the buttons and from OnFrame every tenth of a second. A
 * reading about an action tree opens that tree in a separate window.
 */
namespace Keepfall.Game;

/// <summary>Looks into the chosen unit: its trees, values, statuses and contacts, as they are now.</summary>
public sealed class UnitInspector : Component
{
    const float RefreshTime = .1f;

    /// <summary>
    /// The readings last loaded into the list, against which Refresh compares the new ones.
    /// </summary>
    List<Reading> shown = [];
    Func<TestUnit, IEnumerable<Reading>> page = null!;
    float sinceRefresh;

    public ProvingGround ground = null!;

    /// <summary>Is there while a unit is chosen; else the hint.</summary>
    public SceneObject about = null!, hint = null!;

    public Text title = null!, details = null!, startLabel = null!;
    public LoopScrollViewV readings = null!;

    /// <summary>Where a tree opens.</summary>
    public SceneObject window = null!;

    public Template tree = null!;

    public void Trees() => Show(TreesOf);

    public void Values() => Show(UnitReadings.Values);

    public void Statuses() => Show(unit => UnitReadings.Buffs(unit, ground).Concat(UnitReadings.Statuses(unit)));

    public void Touching() => Show(unit => UnitReadings.Contacts(unit, ground));

    public void StartOrStop()
    {
        if (ground.Chosen is not { } unit) return;
        // Active is asked anew at each click, so a unit that ended by itself is started, not
        // stopped.
        if (unit.Unit.Active) unit.Stop();
        else ground.Start(unit);
        Refresh();
    }

    public void ChangeSide()
    {
        if (ground.Chosen is { } unit) unit.Side = unit.Side == TeamType.Left ? TeamType.Right : TeamType.Left;
        Refresh();
    }

    public void Remove()
    {
        if (ground.Chosen is { } unit) ground.Remove(unit);
    }

    public void CloseWindow()
    {
        // The view must go before the window is hidden, or the next Open would put a second one
        // beside it. Without a view nothing is destroyed.
        window.FindBelow<TreeView>()?.Object.DestroyNow();
        window.Active = false;
    }

    /// <summary>
    /// Sets the first page before OnStart, whose Refresh already calls it.
    /// </summary>
    protected override void OnWake() => page = TreesOf;

    protected override void OnStart()
    {
        ground.ChosenChanged += Refresh;
        Refresh();
    }

    protected override void OnFrame()
    {
        // Unscaled time keeps the page up to date while the fight is slowed or halted.
        sinceRefresh += Time.UnscaledDelta;
        if (sinceRefresh >= RefreshTime) Refresh();
    }

    void Show(Func<TestUnit, IEnumerable<Reading>> next)
    {
        page = next;
        Refresh();
    }

    void Refresh()
    {
        // Each refresh restarts the wait, so one caused by a button puts off the next timed one.
        sinceRefresh = 0;
        var chosen = ground.Chosen;
        (about.Active, hint.Active) = (chosen is not null, chosen is null);
        if (chosen is null) return;
        title.Text = chosen.Title;
        details.Text = $"{chosen.Id}   {chosen.Unit.GetType().Name}   {chosen.Side}";
        startLabel.Text = chosen.Unit.Active ? "Stop" : "Start";
        // A unit that never got through Init has no readings, so its page is empty while title and
        // side still show.
        var now = chosen.Lived ? page(chosen).ToList() : [];
        // Only the values change all the time.
        var same = now.Select(static reading => (reading.Title, reading.Marked)).SequenceEqual(shown.Select(static reading => (reading.Title, reading.Marked)));
        if (same) readings.FlushData();
        else readings.Load(shown = now);
    }

    /// <summary>
    /// The value function asks for the current action whenever it is evaluated, so the row follows
    /// the tree from node to node and says "ended" once there is none.
    /// </summary>
    IEnumerable<Reading> TreesOf(TestUnit of) =>
        of.Unit.actionTrees.Select(tree => new Reading(tree.name, () => tree.currentAction is { } node ? new TreeGraphNode(node, null!).Title : "ended", Open: () => Open(of.Unit, tree)));

    void Open(NFUnit unit, NFActionTree shownTree)
    {
        window.Active = true;
        var view = tree.Create(window);
        view.MoveFirst();
        view.Get<TreeView>()!.Show(unit.actionTrees, shownTree.name);
    }
}
