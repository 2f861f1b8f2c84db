namespace Keepfall.Engine;

/// <summary>Base of layout groups and fitters. Their inputs are hashed and compared once a frame, so nothing has to mark them dirty.</summary>
public abstract class LayoutPart : Component
{
    internal int Slot;
    int seen;

    internal bool Outdated => Signature() != seen;

    internal void Settled() => seen = Signature();

    /// <summary>A hash of everything the layout depends on.</summary>
    private protected abstract int Signature();

    private protected override void RunningChanged()
    {
        seen = 0;
        if (Running) Layouts.Add(this);
        else Layouts.Remove(this);
    }
}
