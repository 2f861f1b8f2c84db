namespace Keepfall.Game;

/// <summary>The tag in front of every value of the binary object format.</summary>
public enum QelSerializeType : byte
{
    Byte = 0,
    Int16 = 1,
    Int32 = 2,
    Int64 = 3,
    Float = 4,
    String = 6,
    Class = 7,
    Array = 8,
    GenericList = 9,
    GenericDictionary = 10,
    Null = 11,
    Hashtable = 12,
    Boolean = 13,
    DateTime = 14,
    UInt32 = 15,
    Enum = 16,
    Bytes = 17,

    /// <summary>Any value. Only describes the elements of a container.</summary>
    Object = 20,
}
