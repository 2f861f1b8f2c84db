namespace DOzazuDezuded;

/// <typeparam name="U">The value.</typeparam>
public sealed class SlotAttribute<U>() : SlotAttribute(typeof(U));
