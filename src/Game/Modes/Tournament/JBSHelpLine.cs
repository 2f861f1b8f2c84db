namespace Keepfall.Game;

/// <summary>One line of a page of help.</summary>
public sealed class JBSHelpLine : Component
{
    public Label text = null!;
}
