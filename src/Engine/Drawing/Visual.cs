namespace Keepfall.Engine;

/// <summary>
/// Base of everything drawn: images, texts, skeletons, particles, lines. A subclass builds quads in local space, only after a change; the engine
/// transforms, sorts, clips, fades and submits them.
/// </summary>
public abstract class Visual : Component
{
    QuadBuffer? quads;
    bool outdated = true;
    Color color = Color.White;

    /// <summary>Inherited drawing state, set by <see cref="VisualTree"/>.</summary>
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

    /// <summary>Optional colour effect, such as <see cref="Material.Grey"/>.</summary>
    public Material? Material { get; set; }

    /// <summary>Higher is drawn later; ties go by depth, then by place in the tree.</summary>
    public int Order { get; set; }

    /// <summary>The quads in local space, rebuilt if outdated.</summary>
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

    /// <summary>Polled before drawing, for changes that no setter reports, such as the rectangle's size.</summary>
    protected virtual bool NeedsRedraw() => false;

    /// <summary>Snaps the visual to the pixel grid, which keeps text sharp.</summary>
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
