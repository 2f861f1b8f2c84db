namespace Keepfall.Game;

/// <summary>For trying out a bar's picture: Q and E move its edge by a hundredth.</summary>
public sealed class NewHealthBar : Component
{
    const float Step = .01f;

    public Image tex = null!;

    protected override void OnFrame()
    {
        var change = (Keys.WentDown(Key.E) ? Step : 0) - (Keys.WentDown(Key.Q) ? Step : 0);
        if (change != 0) tex.FillAmount = Math.Clamp(tex.FillAmount + change, 0, 1);
    }
}
