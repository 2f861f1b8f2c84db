namespace Keepfall.Engine;

/// <summary>Something in a template can't be understood; the message says what was expected.</summary>
public sealed class TemplateException(string message) : Exception(message);
