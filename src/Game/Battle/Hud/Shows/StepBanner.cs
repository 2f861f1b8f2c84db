using System.Numerics;

namespace Keepfall.Game;

/// <summary>The title of a stage's step, on a ribbon that opens and closes.</summary>
public sealed class StepBanner : Component
{
    const float OpenSeconds = .25f;

    public Label title = null!;

    Color usual;

    /// <param name="delay">Seconds until it opens.</param>
    /// <param name="seconds">How long it stays.</param>
    /// <param name="color">0xRRGGBB, or 0 for the usual colour.</param>
    public void Announce(string text, float delay, float seconds, int color = 0)
    {
        Object.Active = true;
        title.Text = text;
        title.Color = color == 0 ? usual : new((color >> 16 & 255) / 255f, (color >> 8 & 255) / 255f, (color & 255) / 255f);
        Transform.StopTweens();
        Transform.LocalScale = new(1, 0, 1);
        Transform.Tween(Prop.Scale, Vector3.One, OpenSeconds).After(delay).With(Ease.BackOut);
        Transform.Tween(Prop.Scale, new Vector3(1, 0, 1), OpenSeconds).After(delay + seconds).WhenDone(() => Object.Active = false);
    }

    protected override void OnWake() => usual = title.Color;
}
