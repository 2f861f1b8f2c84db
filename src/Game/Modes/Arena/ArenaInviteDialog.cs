using System.Collections;

namespace Keepfall.Game;

/// <summary>Calls the player to an arena.</summary>
[Placeholder("arena")]
public sealed class ArenaInviteDialog : Component
{
    public Hashtable? Invitation { get; private set; }

    public void Open(Hashtable invitation) => Invitation = invitation;
}
