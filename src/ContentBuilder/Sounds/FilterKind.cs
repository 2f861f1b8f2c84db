namespace Keepfall.ContentBuilder;

/// <summary>Which frequencies a filter lets through: all, or those below, around or above its own.</summary>
public enum FilterKind
{
    None,
    Low,
    Band,
    High,
}
