namespace Keepfall.ContentBuilder;

/// <summary>A mistake in a content file. The line is 0 where the whole file is meant.</summary>
public sealed record ContentError(string File, int Line, string Message)
{
    public override string ToString() => Line > 0 ? $"{File}({Line}): error: {Message}" : $"{File}: error: {Message}";
}
