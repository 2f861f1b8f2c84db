using System.Collections;

namespace Keepfall.Game;

/// <summary>The chat panel. So far it only has the list of friends.</summary>

[Placeholder("chat")]
public sealed class WorldChatPanel : QelSingleton<WorldChatPanel>
{
    public List<Hashtable> friends { get; private set; } = [];

    /// <summary>Reloads the list for a new friend.</summary>
    public void AddTargetFriend() => ZUserData.instance?.GetAllFriendList((_, list) => friends = [.. (List<Hashtable>)list!]);

    public void DeleteTargetFriend(int userId)
    {
        friends.RemoveData(userId, "id");
        ZUserData.instance?.myFriends.RemoveData(userId, "id");
    }
}
