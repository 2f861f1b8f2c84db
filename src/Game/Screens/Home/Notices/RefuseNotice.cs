using System.Collections;

namespace Keepfall.Game;

/// <summary>Tells that somebody refused the player's invitation.</summary>
public sealed class RefuseNotice : Component
{
    public Label text = null!;

    public void Load(Hashtable data) => text.Text = data.GetVal("name", "") + "  拒绝了您的邀请";
}
