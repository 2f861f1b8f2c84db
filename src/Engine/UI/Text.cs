namespace Keepfall.Engine;

/// <summary>Shows its text as it stands.</summary>
public class Text : Label
{
    protected override void Read(string from, TextStyle style, StyledText into) => into.Add(from, style);
}
