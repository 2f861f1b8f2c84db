using System.Reflection;

namespace DOzazuDezuded;

/// <summary>A value of any rich enumeration.</summary>
public abstract class RichEnum
{
    public object Data => GetData();
    public string Title => GetTitle();

    /// <returns>The value registered under 0, or null if the type is no rich enumeration.</returns>
    public static RichEnum? GetDefaultValue(Type type)
    {
        if (type.BaseType is not { IsConstructedGenericType: true } kind || kind.GetGenericTypeDefinition() != typeof(RichEnum<,>)) return null;
        try
        {
            return (RichEnum?)kind.GetMethod("_GetDefaultValue", BindingFlags.Static | BindingFlags.NonPublic)!.Invoke(null, null);
        }
        catch (TargetInvocationException)
        {
            return null;
        }
    }

    public abstract object GetData();

    public abstract string GetTitle();

    /// <returns>All registered values of the kind, in their order.</returns>
    public abstract RichEnum[] GetValues();
}
