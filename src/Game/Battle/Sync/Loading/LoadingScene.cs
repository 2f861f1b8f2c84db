/*
 * Binds ScreenScene to LoadingWidget and adds nothing of its own.
 */
namespace Keepfall.Game;

public sealed class LoadingScene : ScreenScene<LoadingWidget>;
