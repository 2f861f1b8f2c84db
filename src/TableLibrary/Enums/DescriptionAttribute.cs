namespace DOzazuDezuded;

/// <summary>Describes a value of a rich enumeration, on its declaration.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DescriptionAttribute(string description) : Attribute
{
    public string Description => description;
}
