namespace Keepfall.Game;

/// <summary>For scripts of castle parts that act as soon as their part has been started and knows its page.</summary>
public interface ICastleStartOver
{
    void CastleStartOver();
}
