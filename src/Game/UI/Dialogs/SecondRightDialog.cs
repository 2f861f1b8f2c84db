namespace Keepfall.Game;

/// <summary>A dialog with a title of its own, and with or without buttons.</summary>
public sealed class SecondRightDialog : ZGameDialog
{
    public string Title { get; set; } = "";

    public bool ShowsButtons { get; set; }
}
