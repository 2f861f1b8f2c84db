namespace Keepfall.Engine;

/// <summary>Turns a little to and fro about its origin: trees, signs, lanterns.</summary>
public sealed class Sway : Rhythm
{
    float added;

    public float Degrees { get; set; } = 3;

    protected override void Show(float wave)
    {
        var next = Degrees * wave;
        Transform.Turn(new(0, 0, next - added));
        added = next;
    }
}
