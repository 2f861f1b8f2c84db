namespace Keepfall.Engine;

/// <summary>An error in a template; the message says what was expected.</summary>
public sealed class TemplateException(string message) : Exception(message);
