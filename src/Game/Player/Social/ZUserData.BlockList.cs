using System.Collections;

namespace Keepfall.Game;

/// <summary>The players whom this one has blocked.</summary>
public sealed partial class ZUserData
{
    /// <summary>Chats and lists leave out whoever is blocked now.</summary>
    public static event Action? BlockListLoaded;

    public List<Hashtable> blackFriendData { get; private set; } = [];

    public List<int> blackFriendId { get; private set; } = [];

    public QelRequest GetBlackFriendData(Action? callback = null, bool mask = true) => Load("GetBlackFriendData", data =>
    {
        blackFriendData = Rows(data);
        blackFriendId = blackFriendData.ConvertAll(static row => row.GetVal("id", 0));
        BlockListLoaded?.Invoke();
    }, callback, mask);

    public bool isInBlackFriendList(int id) => blackFriendId.Contains(id);
}
