namespace Keepfall.Game;

/// <summary>A chest being opened, under the dialogs' canvas.</summary>
public sealed class BoxOpenWidget : Component;
