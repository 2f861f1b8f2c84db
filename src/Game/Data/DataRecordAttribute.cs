namespace Keepfall.Game;

/// <summary>Registers a class for the binary object format: only such classes are written to data and created from it.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DataRecordAttribute : Attribute;
