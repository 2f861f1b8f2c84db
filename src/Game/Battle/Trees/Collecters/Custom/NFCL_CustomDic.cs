/*
 * Holds a dictionary that a reset drops and the next read builds from two configured type names.
 * That instance is then kept, so entries added by one reader are there for the next.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A dictionary with configured key and value types.</summary>
public sealed class NFCL_CustomDic : MadeWhenRead<IDictionary>
{
    [NFTypeName(Needed = true)] public string? keyType, valueType;

    /// <summary>
    /// Names that resolve to int and string give an empty Dictionary of int to string.
    /// </summary>
    protected override IDictionary Make() =>
        (IDictionary)QelCreater.CreateInstance(typeof(Dictionary<,>).MakeGenericType(NFTypeNameAttribute.Find(keyType), NFTypeNameAttribute.Find(valueType)));
}
