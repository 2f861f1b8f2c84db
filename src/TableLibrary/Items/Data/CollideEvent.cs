/*
 * Carries a contact to Collide, adding an ICanCollide to the item.
 */
namespace DOzazuDezuded;

public sealed class CollideEvent : BaseEvent
{
    public ICanCollide? ICanCollide;
}
