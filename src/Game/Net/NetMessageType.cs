/*
 * Tells received data apart from a connection's opening and closing.
 */
namespace Keepfall.Game;

public enum NetMessageType
{
    recive,
    open,
    close,
}
