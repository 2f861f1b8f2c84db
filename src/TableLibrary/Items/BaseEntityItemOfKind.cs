namespace DOzazuDezuded;

/// <typeparam name="T">The deriving class itself.</typeparam>
public abstract class BaseEntityItem<T> : BaseEntityItem where T : BaseEntityItem<T>;
