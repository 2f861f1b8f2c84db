/*
 * Keeps the open page as a function from a unit to its readings, and shows what that function
 * returns for the ground's Chosen unit. Refresh is the single place that fills the panel; it is
 * reached from the page buttons, from ChosenChanged and from a timer. The buttons that start,
 * stop, turn or remove a unit act on the same Chosen unit. An opened tree lives in a window of its
 * own, which Refresh doesn't touch.
 */
namespace Keepfall.Game;

/// <summary>Shows the trees, values, statuses and contacts of the selected unit while it runs.</summary>
public sealed class UnitInspector : Component
{
    const float RefreshTime = .1f;

    List<Reading> shown = [];
    /// <summary>
    /// Set in OnWake, so that it is there before OnStart refreshes for the first time.
    /// </summary>
    Func<TestUnit, IEnumerable<Reading>> page = null!;
    float sinceRefresh;

    public ProvingGround ground = null!;

    /// <summary>Shown with and without a selected unit.</summary>
    public SceneObject about = null!, hint = null!;

    public Text title = null!, details = null!, startLabel = null!;
    public LoopScrollViewV readings = null!;

    /// <summary>The parent of an opened tree.</summary>
    public SceneObject window = null!;

    public Template tree = null!;

    public void Trees() => Show(TreesOf);

    public void Values() => Show(UnitReadings.Values);

    /// <summary>
    /// Buffs on the unit come first, as lines that select the buff when clicked, and then the
    /// statuses.
    /// </summary>
    public void Statuses() => Show(unit => UnitReadings.Buffs(unit, ground).Concat(UnitReadings.Statuses(unit)));

    public void Touching() => Show(unit => UnitReadings.Contacts(unit, ground));

    public void StartOrStop()
    {
        if (ground.Chosen is not { } unit) return;
        if (unit.Unit.Active) unit.Stop();
        else ground.Start(unit);
        Refresh();
    }

    public void ChangeSide()
    {
        // A unit in the middle goes to the left; from there the button only switches between left
        // and right.
        if (ground.Chosen is { } unit) unit.Side = unit.Side == TeamType.Left ? TeamType.Right : TeamType.Left;
        Refresh();
    }

    /// <summary>Writes the unit's whole state to a file.</summary>
    public void Save()
    {
        if (ground.Chosen is { IsReadable: true } unit) ZUITool.instance?.ShowMessage("Saved as " + unit.Unit.DebugAllP());
    }

    public void Remove()
    {
        // No refresh is needed here, as the ground clears Chosen and so raises ChosenChanged.
        if (ground.Chosen is { } unit) ground.Remove(unit);
    }

    public void CloseWindow()
    {
        window.FindBelow<TreeView>()?.Object.DestroyNow();
        window.Active = false;
    }

    protected override void OnWake() => page = TreesOf;

    protected override void OnStart()
    {
        ground.ChosenChanged += Refresh;
        Refresh();
    }

    protected override void OnFrame()
    {
        // Counts unscaled time, so the pace of refreshes doesn't follow the game's time scale.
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
        // Reset on each call, so a refresh caused by a button also puts off the next timed one by
        // a full .1 s.
        sinceRefresh = 0;
        var chosen = ground.Chosen;
        (about.Active, hint.Active) = (chosen is not null, chosen is null);
        if (chosen is null) return;
        title.Text = chosen.Title;
        details.Text = $"{chosen.Id}   {chosen.Unit.GetType().Name}   {chosen.Side}";
        startLabel.Text = chosen.Unit.Active ? "Stop" : "Start";
        // The pages read state that exists only after Init, so a unit that isn't readable gets an
        // empty list. ToList runs the page once, and the same readings are then compared and
        // loaded.
        var now = chosen.IsReadable ? page(chosen).ToList() : [];
        // The list is built anew only when its lines change; otherwise their values are refreshed.
        var same = now.Select(static reading => (reading.Title, reading.Marked)).SequenceEqual(shown.Select(static reading => (reading.Title, reading.Marked)));
        if (same)
        {
            readings.FlushData();
            return;
        }
        shown = now;
        readings.Load(now);
    }

    IEnumerable<Reading> TreesOf(TestUnit of)
    {
        // The current node is looked up whenever the value is read, so a line follows its tree as
        // it runs; a tree without a current action reads "ended".
        return of.Unit.actionTrees.Select(tree => new Reading(tree.name, () => CurrentNode(tree), Open: () => Open(of.Unit, tree)));

        static string CurrentNode(NFActionTree tree) => tree.currentAction is { } node ? new TreeGraphNode(node, null!).Title : "ended";
    }

    void Open(NFUnit unit, NFActionTree shownTree)
    {
        window.Active = true;
        var view = tree.Create(window);
        view.MoveFirst();
        // The view gets all trees of the unit, and the name tells it which one to show.
        view.Get<TreeView>()!.Show(unit.actionTrees, shownTree.name);
    }
}
