namespace Keepfall.Game;

/// <summary>Types one text over another, letter by letter.</summary>
public sealed class VEffectDoText() : VEffectOn<Label, string>(Words, "改变文本 [{0}]: {1}=>{2}")
{
    static readonly Property<Label, string> Words = new(l => l.Text, (l, text) => l.Text = text);

    protected override Tween TweenTo(string value) => Need(target).TweenText(value, duration);
}
