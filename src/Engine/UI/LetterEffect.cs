namespace Keepfall.Engine;

/// <summary>Moves or colours single letters of the <see cref="Label"/> on the same object as its quads are built.</summary>
public abstract class LetterEffect : Component
{
    protected Label? Label => Get<Label>();

    /// <summary>Changes a letter: the last quad.</summary>
    /// <param name="letter">Its place in the text.</param>
    /// <param name="face">False for the outline and shadow passes.</param>
    protected internal abstract void Apply(QuadBuffer quads, int letter, bool face);

    /// <summary>Has the letters drawn anew.</summary>
    protected void Redraw() => Label?.RedrawLetters();

    private protected override void RunningChanged() => Redraw();
}
