namespace DOzazuDezuded;

public abstract class BaseEvent
{
    /// <summary>Who comes into contact.</summary>
    public BaseItem? baseItem;
}
