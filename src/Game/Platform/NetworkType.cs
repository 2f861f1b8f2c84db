/*
 * Tells apart the connections that IHostApp.Network can report; None is the default value.
 */
namespace Keepfall.Game;

public enum NetworkType
{
    None,
    Carrier,
    Local,
}
