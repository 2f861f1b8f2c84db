namespace DOzazuDezuded;

/// <typeparam name="T">The deriving class itself.</typeparam>
public abstract class BaseVirtualItem<T> : BaseVirtualItem where T : BaseVirtualItem<T>;
