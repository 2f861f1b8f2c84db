namespace Keepfall.Game;

/// <summary>Data that isn't what the binary object format allows. The message names the tag of the value at fault and where it begins.</summary>
public sealed class DataReadException : Exception
{
    public DataReadException(string message, QelSerializeType tag, int position, Exception? inner = null)
        : base($"{message} (tag {tag} at {position})", inner)
        => (Tag, Position) = (tag, position);

    public QelSerializeType Tag { get; }

    public int Position { get; }
}
