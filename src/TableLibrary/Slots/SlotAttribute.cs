namespace DOzazuDezuded;

/// <summary>Declares a value that the holders of an attribute interface keep, and whether the general operations of items may read and write it.</summary>
[AttributeUsage(AttributeTargets.Interface, AllowMultiple = true)]
public abstract class SlotAttribute(Type valueType) : Attribute
{
    public Type ValueType => valueType;
    public bool CanSet { get; init; } = true;
    public bool CanGet { get; init; } = true;
}
