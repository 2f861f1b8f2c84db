/*
 * Builds a picture of one tree at a time and keeps it up to date while the tree runs. Show(trees,
 * first) makes the tabs, and Show(shown) replaces the graph, cards and lines, picks a layout that
 * fits the board and subscribes to the tree's node changes. From then on Went marks and lists each
 * step, while OnLateFrame repaints the graph each frame and the texts less often. Errors arrive
 * separately, from the log.
 */
using System.Numerics;
using System.Text;

namespace Keepfall.Game;

/// <summary>
/// Shows a running tree: its current node, the last transitions that it took, its values and the results of its conditions. A click on a node makes
/// it the current one, a click on a transition's plate takes the transition.
/// </summary>
public sealed class TreeView : Component
{
    const int ShownSteps = 5;
    const float RefreshTime = .1f;
    const float Throb = 4;
    static readonly Vector2 cardSize = new(172, 58);
    static readonly Vector2 pitch = new(250, 106);
    static readonly Color Left = new(1.3f, 1.3f, 1.3f), Chosen = Color.Parse("#ffdf5e"), Other = Color.Parse("#a3d6d5");

    /// <summary>
    /// Newest first, at most ShownSteps entries.
    /// </summary>
    readonly List<string> steps = [];
    TreeGraph graph = new();
    NFActionTree? tree;
    float sinceRefresh;

    /// <summary>The names of the unit's trees, to choose from.</summary>
    public SceneObject Tabs { get; set; } = null!;

    /// <summary>The parent of the nodes and lines.</summary>
    public SceneObject Board { get; set; } = null!;

    public Text Steps { get; set; } = null!;

    public RichText Values { get; set; } = null!;

    public RichText Conditions { get; set; } = null!;

    public Text Error { get; set; } = null!;

    public Button Tab { get; set; } = null!;

    public TreeNodeCard Node { get; set; } = null!;

    public TreeWayLine Way { get; set; } = null!;

    public void Show(IEnumerable<NFActionTree> trees, string first)
    {
        foreach (var one in trees)
        {
            var tab = Tab.Copy(Tabs);
            var name = tab.Object.FindBelow<Text>()!;
            name.Text = one.name;
            tab.Object.Rect.SizeDelta = new(MathF.Max(120, name.PreferredSize.X + 32), tab.Object.Rect.Size.Y);
            tab.Clicked += () => Show(one);
            // With no tree shown yet, the first one appears at once and stays if none has the
            // wanted name.
            if (tree is null || one.name == first) Show(one);
        }
    }

    public void Show(NFActionTree shown)
    {
        // Without this, going to another tree and back would subscribe twice and list each step
        // twice.
        if (tree is not null) tree.OnNodeChange -= Went;
        tree = shown;
        graph = new();
        steps.Clear();
        // The copy keeps the loop independent of the child list, which shrinks as children are
        // destroyed.
        foreach (var old in Board.Children.ToArray()) old.DestroyNow();
        foreach (var name in Tabs.FindAllBelow<Text>()) name.Color = name.Text == shown.name ? Chosen : Other;

        // The lines come first, so that the nodes are drawn over them.
        var lines = new SceneObject("lines", new UiRect { AnchorMin = new(0, 1), AnchorMax = new(0, 1), SizeDelta = default }, Board);
        var nodes = shown.actions.Values.ToDictionary(
            action => action,
            action => new TreeGraphNode(action, Node.Copy(Board)) { SizeX = cardSize.X, SizeY = cardSize.Y });
        foreach (var node in nodes.Values) graph.AddNode(node);
        // Both ends of a transition must be among the tree's actions, or the lookup throws.
        foreach (var transition in shown.transitions)
            graph.AddLink(new TreeGraphLink(transition, nodes[transition.start], nodes[transition.end], Way.Copy(lines)));

        // Tries 10 down to 2 columns. MaxBy keeps the first of equal results, so when several
        // layouts fit at full size, the widest wins.
        var columns = Enumerable.Range(2, 9).Reverse().MaxBy(ScaleFor);
        // ScaleFor also moves the nodes, and the search ended with 2 columns. This second call
        // restores the chosen layout, which the links read when Fill draws them.
        Board.Rect.LocalScale = new(ScaleFor(columns));
        foreach (var node in nodes.Values) node.Fill();
        foreach (var link in graph.GetBaseLinks(false)) ((TreeGraphLink)link).Fill();
        shown.OnNodeChange += Went;
    }

    /// <summary>
    /// Paired with OnDisable, so that a disabled view takes no more messages.
    /// </summary>
    protected override void OnEnable() => Log.Written += Note;

    protected override void OnDisable() => Log.Written -= Note;

    protected override void OnLateFrame()
    {
        if (tree is null) return;
        // Positions are centres, while the area starts at a corner, hence the half sizes.
        foreach (var node in graph.GetBaseNodes(false)) node.Draw(new(node.PosX - node.SizeX / 2, node.PosY - node.SizeY / 2, node.SizeX, node.SizeY));
        foreach (var link in graph.GetBaseLinks(false)) ((TreeGraphLink)link).Paint();
        sinceRefresh += Time.UnscaledDelta;
        // Highlights need each frame, but the texts are rebuilt only about ten times a second.
        if (sinceRefresh < RefreshTime) return;
        sinceRefresh = 0;
        var values = tree.collecters.Values.Where(value => value.SetableType is not null);
        // The value is read inside ValueWords.Of, so one that throws shows its error in its own
        // line and the others still appear.
        Values.Text = Lines(values.Select(value => (value.name, ValueWords.Of(() => value.GetObjVal(true)))));
        Conditions.Text = Lines(tree.conditions.Values.Select(condition => (condition.name, ValueWords.Of(() => condition.GetResult()))));
    }

    /// <summary>
    /// Runs at each node change of the shown tree. A change with no previous node, or with a node
    /// outside the graph, is ignored.
    /// </summary>
    void Went(NFAction? from, NFAction to)
    {
        var nodes = graph.GetBaseNodes(false).Cast<TreeGraphNode>().ToList();
        var (left, reached) = (nodes.Find(node => node.Action == from), nodes.Find(node => node.Action == to));
        if (left is null || reached is null) return;
        left.AddColor = Left;
        // A click on a node can jump to it where no transition leads, so there may be no link to
        // highlight.
        if (graph.GetLink(left, reached, false) is { } link) link.AddWidth = Throb;
        steps.Insert(0, $"{QelFixedUpdateManager.time:0.00}   {left.Title}  →  {reached.Title}");
        if (steps.Count > ShownSteps) steps.RemoveAt(ShownSteps);
        Steps.Text = string.Join('\n', steps);
    }

    void Note(string text, string stack, LogKind kind)
    {
        if (kind == LogKind.Error) Error.Text = ValueWords.Headline(text);
    }

    /// <summary>
    /// Lays the graph out anew as a side effect, then returns the scale at which it fits. A board
    /// 1500 wide with 8 columns of 250 gives 0.75 if the height allows it; small graphs are never
    /// enlarged beyond 1.
    /// </summary>
    float ScaleFor(int columns)
    {
        var most = Board.Rect.Size / graph.Arrange(columns, pitch);
        return MathF.Min(1, MathF.Min(most.X, most.Y));
    }

    static string Lines(IEnumerable<(string Name, string Value)> all)
    {
        var text = new StringBuilder();
        foreach (var (name, value) in all) text.Append($"<color=#b0703a>{name}</color>  {value}\n");
        return text.ToString();
    }
}
