using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The friends whom the player has brought to this server, the latest in view.</summary>
public sealed class ShareAwardMyInvited : DialogBase<ShareAwardMyInvited>
{
    public FriendList friends = null!;

    public static void OpenShareAwardMyInvited() => Next()?.Load();

    public override void Load(bool anim = true, bool sound = true)
    {
        base.Load(anim, sound);
        friends.Load(HashtableTool.GetValList<Hashtable>(Player.GetShareAwardData()!, "myInvited") ?? []);
        friends.scroll.BuildContent();
        friends.scroll.VerticalPosition = 0;
    }
}
