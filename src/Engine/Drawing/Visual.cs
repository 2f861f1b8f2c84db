namespace Keepfall.Engine;

/// <summary>
/// Something that can be seen: images, texts, skeletons, particles, lines. It says what it looks like in its own space and only
/// when that changes; moving, sorting, clipping, fading and sending it to the card is the engine's work.
/// </summary>
public abstract class Visual : Component
{
    QuadBuffer? quads;
    bool outdated = true;
    Color color = Color.White;

    /// <summary>What it takes from above in the tree; set by the walk that finds it.</summary>
    internal Branch Branch = Branch.Trunk;

    /// <summary>Tints the whole visual; above 1 it brightens up to white.</summary>
    public Color Color
    {
        get => color;
        set
        {
            if (color == value) return;
            color = value;
            Redraw();
        }
    }

    /// <summary>Changes how its colours come out, such as <see cref="Material.Grey"/>; none shows them as they are.</summary>
    public Material? Material { get; set; }

    /// <summary>Higher is drawn later, before depth and place in the tree decide.</summary>
    public int Order { get; set; }

    /// <summary>What it looks like now, in its own space.</summary>
    public QuadBuffer Quads
    {
        get
        {
            if (outdated || NeedsRedraw())
            {
                outdated = false;
                quads ??= new();
                quads.Clear();
                Build(quads);
            }
            return quads!;
        }
    }

    /// <summary>Writes the quads anew; called before drawing after <see cref="Redraw"/>.</summary>
    protected abstract void Build(QuadBuffer quads);

    /// <summary>For what changes without a setter, such as the size of the rectangle.</summary>
    protected virtual bool NeedsRedraw() => false;

    /// <summary>Moves it by less than a pixel to where its own pixels fall on those of the screen; for what would look blurred otherwise.</summary>
    protected internal virtual bool OnWholePixels => false;

    protected void Redraw() => outdated = true;

    /// <summary>Sets a field that the quads depend on.</summary>
    protected void SetDrawn<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Redraw();
    }

    /// <summary>Every sprite that it may show, for <see cref="Pictures.Preload(SceneObject)"/>.</summary>
    protected internal virtual IEnumerable<Sprite?> AllSprites => this is ISpriteHolder holder ? [holder.Sprite] : [];

    private protected override void RunningChanged() => VisualTree.Changed();
}
