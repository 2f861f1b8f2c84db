/*
 * Builds an asset browser and keeps its list, its filter and the asset on show in step. Open
 * leaves a scene to the game's loader; otherwise it adds the screen, whose OnWake collects the
 * items, and then picks one. Keys, clicks, typed text and rebuilt content all end in Choose, which
 * clears the stage, lets the item's page draw on it and repaints the rows. Rows exist only after
 * AddList, so a screen opened for a named asset shows that asset alone and ignores list input.
 */
using System.Numerics;
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Studio;

/// <summary>Shows one asset, and beside it a list of all others. Typing filters the list; the arrow keys and the wheel move through it.</summary>
sealed class StudioScreen : Component
{
    public static readonly IStudioPage[] Pages =
    [
        new TemplatePage(),
        new ScenePage(),
        new RigPage(),
        new TreePage(),
        new SpritePage(),
    ];

    const float ListWidth = 380, RowHeight = 24;
    static readonly Color Ink = Color.Parse("#1B1E46"), Chosen = Color.Parse("#FFDF5E"), Quiet = Color.Parse("#A3B0E0");

    readonly List<Item> all = [];
    readonly List<Item> shown = [];
    /// <summary>
    /// Empty unless AddList ran, which OnFrame and Choose take as the sign that there is no list.
    /// </summary>
    readonly List<Text> rows = [];
    SceneObject stage = null!;
    SceneObject? trouble;
    Text title = null!;
    string search = "";
    string detail = "";
    /// <summary>
    /// Index into shown, not into all. Choose clamps it, so whoever changes shown has to call
    /// Choose before chosen is used again.
    /// </summary>
    int chosen;

    /// <summary>Shows an asset by its address or the end of it. A scene opens as in the game. Without a name the list opens.</summary>
    public static void Open(string name, string detail)
    {
        MainUIManager.enterPlayer = static () => SamplePlayer.Enter();
        if (Assets.Find("ui", ScenePage.Folder, name) is not null)
        {
            Scenes.Load(name);
            return;
        }
        new SceneObject("Camera").Add(new Camera { ClearColor = Color.Parse("#66C6FF"), IsMain = true, Mask = LayerMask.Parse("-UI UI2 Hidden") });
        var canvas = new SceneObject("Canvas", new UiRect()).Add<Canvas>();
        // The code below searches all and uses the stage, so OnWake has to have run by the time
        // Add returns.
        var screen = new SceneObject("Studio", Fill(), canvas.Object).Add(new StudioScreen { detail = detail });
        if (name.Length == 0)
        {
            screen.AddList();
            screen.Choose(0);
            return;
        }
        var found = screen.all.FindIndex(item => item.Address.Equals(name, StringComparison.OrdinalIgnoreCase));
        // The slash keeps to whole parts of the address: studio/tree finds ui/studio/tree, but not
        // ui/oldstudio/tree.
        if (found < 0) found = screen.all.FindIndex(item => item.Address.EndsWith("/" + name, StringComparison.OrdinalIgnoreCase));
        if (found < 0) throw new AssetException($"There is nothing called {name} to look at");
        screen.Choose(found);
    }

    protected override void OnWake()
    {
        stage = new("Stage", new UiRect(), Object);
        FindAll();
        shown.AddRange(all);
        if (ProjectContent.HasSources) Object.Add<LiveContent>().Built += Refresh;
    }

    protected override void OnFrame()
    {
        if (rows.Count == 0) return;
        var step = (Keys.WentDown(Key.Down) ? 1 : 0) - (Keys.WentDown(Key.Up) ? 1 : 0);
        foreach (var e in Pointer.Reports)
        {
            if (e.Kind == PointerEventKind.Wheel) step -= (int)e.Wheel.Y;
            if (e.Kind != PointerEventKind.Down) continue;
            var row = rows.FindIndex(text => Camera.Main!.IsOver(text.Rect, e.Position));
            // Turns the clicked row into a distance from chosen, replacing the steps counted so
            // far in this frame. With FirstRow 35, row 3 and chosen 50 the step is -12, which
            // leads to item 38.
            if (row >= 0) step = FirstRow + row - chosen;
        }
        if (Keys.WentDown(Key.Backspace) && search.Length > 0) Search(search[..^1]);
        else if (step != 0) Choose(chosen + step);
    }

    protected override void OnDestroy()
    {
        // The event is static and would go on calling a destroyed screen.
        TextInput.Typed -= Typed;
        TextInput.Stop();
    }

    void FindAll()
    {
        all.Clear();
        foreach (var page in Pages)
            foreach (var bundle in Assets.Opened)
                foreach (var (folder, name) in bundle.AllOf(page.Kind))
                    if (page.Shows(folder, name)) all.Add(new(page, bundle.Name, folder, name));
    }

    /// <summary>Shows the same asset from the new bundles, and the mistakes found.</summary>
    void Refresh(IReadOnlyCollection<ContentError> mistakes)
    {
        // Indices shift when the items are collected again, so the address carries the choice
        // over. If it is gone, FindIndex gives -1 and Choose clamps that to the first item.
        var now = shown.Count > 0 ? shown[chosen].Address : "";
        FindAll();
        shown.Clear();
        shown.AddRange(all.Where(Matches));
        Choose(shown.FindIndex(item => item.Address == now));
        trouble?.Destroy();
        trouble = null;
        if (mistakes.Count == 0) return;
        var bottom = new UiRect { AnchorMin = Vector2.Zero, AnchorMax = new(1, 0), Pivot = new(.5f, 0), SizeDelta = new(0, 120) };
        trouble = new SceneObject("Trouble", bottom, Object);
        PutOnTop(trouble);
        trouble.Add(new Image { Color = Color.Parse("#A32438E0") });
        new SceneObject("Text", new UiRect { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = new(-40, -20) }, trouble)
            .Add(new Text { Text = string.Join('\n', mistakes.Take(4)), Size = 17, Wrap = true, Align = Align.Left });
    }

    bool Matches(Item item) => item.Address.Contains(search, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Keeps the chosen item near the middle without scrolling past either end. With 30 rows and
    /// 100 items, item 50 gives 35, and item 95 gives 70 instead of 80. A list shorter than the
    /// rows starts at 0.
    /// </summary>
    int FirstRow => Math.Clamp(chosen - rows.Count / 2, 0, Math.Max(0, shown.Count - rows.Count));

    static UiRect Fill() => new() { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = Vector2.Zero };

    /// <summary>Draws it over the asset on show. Call it before adding children: they take over the layer.</summary>
    static void PutOnTop(SceneObject panel)
    {
        panel.Layer = Layers.UI;
        panel.Add(new Canvas { OverrideOrder = true, Order = 100_000 });
    }

    void AddList()
    {
        // Moves the stage's middle by half the list's width, to the middle of what the list leaves
        // free. TemplatePage.Room takes twice this shift off the width.
        stage.Rect.AnchoredPosition = new(ListWidth / 2, 0);
        var left = new UiRect { AnchorMin = Vector2.Zero, AnchorMax = new(0, 1), Pivot = new(0, .5f), SizeDelta = new(ListWidth, 0) };
        var list = new SceneObject("List", left, Object);
        PutOnTop(list);
        list.Add(new Image { Color = Ink });
        title = Row(list, 0, 19);
        for (var y = RowHeight * 2; y < list.Rect.Size.Y - RowHeight; y += RowHeight) rows.Add(Row(list, y, 16));
        TextInput.Typed += Typed;
        TextInput.Start(this, default);
    }

    static Text Row(SceneObject list, float fromTop, float size)
    {
        var rect = new UiRect
        {
            AnchorMin = new(0, 1),
            AnchorMax = Vector2.One,
            Pivot = new(.5f, 1),
            AnchoredPosition = new(0, -8 - fromTop),
            SizeDelta = new(-32, RowHeight),
        };
        return new SceneObject("Row", rect, list).Add(new Text { Size = size, Align = Align.Left, Overflow = Overflow.Dots });
    }

    void Typed(string text) => Search(search + text);

    void Search(string text)
    {
        search = text;
        shown.Clear();
        // Filters all again, not shown, because a shorter text after Backspace can bring items
        // back.
        shown.AddRange(all.Where(Matches));
        Choose(0);
    }

    void Choose(int index)
    {
        chosen = Math.Clamp(index, 0, Math.Max(0, shown.Count - 1));
        foreach (var old in stage.Children.ToArray()) old.DestroyNow();
        if (shown.Count > 0) shown[chosen].Show(detail, stage);
        if (rows.Count == 0) return;

        title.Text = search.Length > 0 ? search : "Type to search";
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Text = FirstRow + i < shown.Count ? shown[FirstRow + i].Address : "";
            rows[i].Color = FirstRow + i == chosen ? Chosen : Quiet;
        }
    }

    sealed record Item(IStudioPage Page, string Bundle, string Folder, string Name)
    {
        public string Address { get; } = $"{Bundle}/{Folder}/{Name}";

        /// <summary>
        /// Finds the asset by its names at each showing, so the item itself holds no asset that a
        /// rebuild could outdate.
        /// </summary>
        public void Show(string detail, SceneObject stage) => Page.Show(Assets.Find(Bundle, Folder, Name)!, detail, stage);
    }
}
