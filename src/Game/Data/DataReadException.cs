namespace Keepfall.Game;

/// <summary>Data that isn't what the binary object format allows. The message names the tag of the value at fault and where it begins.</summary>
public sealed class DataReadException : Exception
{
    public DataReadException(string message, QelSerializeType? tag, int position, Exception? inner = null)
        : base($"{message} ({(tag is null ? "no tag" : "tag " + tag)} at {position})", inner)
        => (Tag, Position) = (tag, position);

    /// <summary>Null where the data ends before the value.</summary>
    public QelSerializeType? Tag { get; }

    public int Position { get; }
}
