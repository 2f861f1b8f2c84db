namespace Keepfall.Game;

/// <summary>Makes the letters of a text jump one after the other, in a loop.</summary>
public sealed class TextJump : LetterEffect
{
    public float jumpHeight = 4;

    public float jumpTime = .8f;

    /// <summary>Seconds between the jumps of neighbouring letters.</summary>
    public float gap = .5f;

    /// <summary>Seconds of pause between rounds.</summary>
    public float roundGap = 1;

    float time = -1;

    public void Play() => time = 0;

    public void Stop()
    {
        time = -1;
        Redraw();
    }

    /// <summary>The height of a letter whose jump starts after <paramref name="delay"/> seconds, along a parabola; -1 while it rests.</summary>
    public float GetHeight(float nowTime, float delay)
    {
        var part = (nowTime - delay) / jumpTime;
        return part is < 0 or > 1 ? -1 : 4 * jumpHeight * part * (1 - part);
    }

    protected override void Apply(QuadBuffer quads, int letter, bool face)
    {
        if (time < 0 || GetHeight(time, gap * letter) is not (> 0 and var height)) return;
        foreach (ref var corner in quads.Last) corner.Position.Y += height;
    }

    protected override void OnFrame()
    {
        if (time < 0 || Label is not { } label) return;
        var round = jumpTime + gap * (label.CharacterCount - 1);
        time += Time.Delta;
        if (time >= round + roundGap) time = 0;
        if (time <= round + Time.Delta) Redraw();
    }

    protected override void OnDisable() => time = -1;
}
