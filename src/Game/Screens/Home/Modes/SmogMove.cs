namespace Keepfall.Game;

/// <summary>Lets a picture drift sideways through its own rectangle.</summary>
public sealed class SmogMove : Component
{
    const float SecondsAround = 30;

    protected override void OnFrame()
    {
        var image = Get<Image>()!;
        image.Offset = new((image.Offset.X + Time.Delta / SecondsAround) % 1, 0);
    }
}
