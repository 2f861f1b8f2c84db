namespace Keepfall.Engine;

/// <summary>A component that sizes or places rectangles by their contents. What it depends on is compared once a frame, so nobody has to tell it of changes.</summary>
public abstract class LayoutPart : Component
{
    internal int Slot;
    int seen;

    internal bool Outdated => Signature() != seen;

    internal void Settled() => seen = Signature();

    /// <summary>A number that is another one when something changed that the layout depends on.</summary>
    private protected abstract int Signature();

    private protected override void RunningChanged()
    {
        seen = 0;
        if (Running) Layouts.Add(this);
        else Layouts.Remove(this);
    }
}
