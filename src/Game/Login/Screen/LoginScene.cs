/*
 * Ties the generic screen scene to LoginWidget and adds nothing else.
 */
namespace Keepfall.Game;

public sealed class LoginScene : ScreenScene<LoginWidget>;
