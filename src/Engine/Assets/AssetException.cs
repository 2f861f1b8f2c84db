namespace Keepfall.Engine;

/// <summary>An asset or a bundle is missing, broken or not what was asked for; the message names it.</summary>
public sealed class AssetException(string message, Exception? inner = null) : Exception(message, inner);
