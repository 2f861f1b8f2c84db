using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's friends, with a tab for them and one for requests.</summary>
[Placeholder("friends")]
public sealed class FriendDialog : QelSingleton<FriendDialog>
{
    public Button? myFriendBtn;

    /// <summary>The selected tab.</summary>
    public Button? currentBtn;

    /// <summary>Marks new requests on their tab.</summary>
    public SceneObject? newFriendTip;

    /// <summary>Marks a new friend on the tab of friends.</summary>
    public SceneObject? agreeFriendTip;

    /// <summary>Says that there are no friends yet.</summary>
    public SceneObject? emptyText;

    public bool ShowsMyFriends => myFriendBtn is not null && currentBtn == myFriendBtn;

    public List<Hashtable> friendList = [];

    public List<Hashtable> applyFriendList { get; private set; } = [];

    /// <summary>Fills the tab of friends.</summary>
    public IEnumerator LoadMyFriends()
    {
        if (ZUserData.instance?.GetAllFriendList() is not { } request) yield break;
        yield return request;
        friendList = [.. (List<Hashtable>)request.data!];
    }

    public void ShowNewApplyTip(List<Hashtable> requests) => Show(newFriendTip, requests.Count > 0);

    /// <summary>Fills the tab of requests.</summary>
    public void ApplyFriends() => applyFriendList = [.. ZUserData.instance?.GetAllApplyFriendList(canNull: true) ?? []];

    public void ShowAgreeFriend() => Show(agreeFriendTip, !ShowsMyFriends);

    static void Show(SceneObject? mark, bool show)
    {
        if (mark.Live() is { } live) live.Active = show;
    }
}
