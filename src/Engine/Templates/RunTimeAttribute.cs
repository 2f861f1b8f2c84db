namespace Keepfall.Engine;

/// <summary>Marks a public field or property that belongs to the running object alone: no template sets it and a copy starts without it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class RunTimeAttribute : Attribute;
