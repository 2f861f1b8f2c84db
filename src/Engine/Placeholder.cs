namespace Keepfall.Engine;

/// <summary>Gives the namespace a member until the engine's first class arrives; delete it then.</summary>
public static class Placeholder;
