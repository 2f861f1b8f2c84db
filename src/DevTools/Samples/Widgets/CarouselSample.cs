namespace Keepfall.Game;

/// <summary>Opens a card of the studio's row.</summary>
public sealed class CarouselSample : Component
{
    public MyScrollRect cards = null!;

    protected override void OnStart() => cards.MyStart(cards.content.Object.Child(1));
}
