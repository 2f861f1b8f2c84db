namespace Keepfall.Engine;

/// <summary>Marks a class or struct that templates write inside a component, as nested elements. Every copy of the component gets its own instances.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class AuthoredAttribute : Attribute;
