namespace DOzazuDezuded;

/// <summary>An item that exists in the world. Its slots are data for the host, who also reports when two items touch.</summary>
public abstract class BaseEntityItem : BaseItem, IItemSize, ICanDamage, IItemPoint, IMass, ICanCollide, ITemplateID, IInteraction
{
    public virtual void Collide(CollideEvent collision)
    {
    }

    public virtual void Interaction(InteractionEvent interaction)
    {
    }
}
