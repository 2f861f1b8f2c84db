using System.Collections;

namespace Keepfall.Game;

/// <summary>Values of any kind under keys of any kind.</summary>
public sealed class NFCL_CustomDic : MadeWhenRead<IDictionary>
{
    [NFTypeName(Needed = true)] public string? keyType, valueType;

    protected override IDictionary Make() =>
        (IDictionary)QelCreater.CreateInstance(typeof(Dictionary<,>).MakeGenericType(NFTypeNameAttribute.Find(keyType), NFTypeNameAttribute.Find(valueType)));
}
