namespace Keepfall.Game;

/// <summary>Where a screen shows how much of something the player has.</summary>
/// <param name="Box">Bounces when an icon arrives.</param>
/// <param name="Icon">Where it arrives; without one in the middle of the box.</param>
/// <param name="Text">The count.</param>
public readonly record struct RewardTarget(UiRect? Box, UiRect? Icon = null, Label? Text = null);
