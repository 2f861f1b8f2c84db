namespace Keepfall.Game;

/// <summary>A resource counter of a screen.</summary>
/// <param name="Box">Bounces when an icon arrives.</param>
/// <param name="Icon">Where icons fly to; by default the middle of the box.</param>
/// <param name="Text">The count.</param>
public readonly record struct RewardTarget(UiRect? Box, UiRect? Icon = null, Label? Text = null);
