namespace Keepfall.Engine;

/// <summary>Marks a class or struct whose objects are written inside a component in templates, as nested elements. Every copy of the component gets its own.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class AuthoredAttribute : Attribute;
