/*
 * Lists the prizes from the round that Player already holds, without asking the server again.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>All prizes for points.</summary>
public sealed class PointAwardPanel : OnceDialog
{
    public PointAwardList awards = null!;

    public void Load()
    {
        awards.Load(Player.campGame);
        FadeIn();
    }
}
