namespace Keepfall.ContentBuilder;

/// <summary>What a filter lets through: all, what lies below its frequency, around it, above it.</summary>
public enum FilterKind
{
    None,
    Low,
    Band,
    High,
}
