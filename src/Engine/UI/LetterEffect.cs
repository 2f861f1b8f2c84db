namespace Keepfall.Engine;

/// <summary>Moves or colours single letters of the <see cref="Label"/> on the same object as its quads are built.</summary>
public abstract class LetterEffect : Component
{
    protected Label? Label => Get<Label>();

    /// <summary>Changes the letter that was added last, see <see cref="QuadBuffer.Last"/>.</summary>
    /// <param name="letter">Its index in the text.</param>
    /// <param name="face">False for the outline and shadow passes.</param>
    protected internal abstract void Apply(QuadBuffer quads, int letter, bool face);

    /// <summary>Rebuilds the label's quads, and with them applies the effect again.</summary>
    protected void Redraw() => Label?.RedrawLetters();

    private protected override void RunningChanged() => Redraw();
}
