namespace DOzazuDezuded;

/// <summary>Writes itself in the library's binary form. The reader makes an empty one first, so it needs a constructor without arguments.</summary>
public interface ISerializeable
{
    /// <param name="ids">Gains the types that the payload refers to.</param>
    byte[] _Serialize(TypeIds ids);

    /// <returns>What stands for the value from then on: a class returns itself, a value type the filled value.</returns>
    object _UnSerialize(byte[] payload, TypesById types);
}
