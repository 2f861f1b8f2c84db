namespace DOzazuDezuded;

/// <summary>An item that only carries data.</summary>
public abstract class BaseVirtualItem : BaseItem;
