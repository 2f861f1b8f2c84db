namespace Keepfall.Engine;

/// <summary>Plain text; tags aren't parsed.</summary>
public class Text : Label
{
    protected override void Read(string from, TextStyle style, StyledText into) => into.Add(from, style);
}
