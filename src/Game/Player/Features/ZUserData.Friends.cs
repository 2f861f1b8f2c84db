using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's friends, and who asks to become one.</summary>
public sealed partial class ZUserData
{
    /// <summary>Seconds for which a list stays good.</summary>
    const int flushFriendTimeSpace = 60;

    List<Hashtable> myFriendsStatus = [];
    double flushFriendTime = double.NegativeInfinity;

    public List<Hashtable> myFriends { get; private set; } = [];

    /// <summary>Requests that wait for an answer; null until they were fetched.</summary>
    public List<Hashtable>? applyFriends { get; internal set; }

    /// <summary>Asks who is online, and for the list itself when it is old. The request completes with the list.</summary>
    public QelRequest GetAllFriendList(QelEvent<int, object?>? callBack = null)
    {
        var request = new QelRequest("GetFriend");
        if (callBack is not null) request.OnComplate += callBack;
        StartRoutine(FlushFriendData(request));
        return request;
    }

    public void FlushApplyFriendsList(Action? then = null) => Load("GetAllApplyFriends", data => applyFriends = Rows(data), then);

    /// <summary>Requests to become friends. Those of players who are friends by now are refused and left out.</summary>
    public List<Hashtable> GetAllApplyFriendList()
    {
        if (applyFriends is null) return [];
        foreach (var request in applyFriends.ToArray())
        {
            var id = request.GetVal("id", 0);
            if (myFriends.GetData(id, "id") is null) continue;
            ZServer.instance?.CallWithoutMask("RefuseFriend", null, id);
            applyFriends.Remove(request);
        }
        return applyFriends;
    }

    IEnumerator FlushFriendData(QelRequest request)
    {
        var server = ZServer.instance!;
        var status = server.InvokWithoutMask("GetListStatus", 1);
        yield return status;
        if (status.code == 0) myFriendsStatus = Rows(status.data);
        if (myFriendsStatus.Count != myFriends.Count || Time.Now - flushFriendTime >= flushFriendTimeSpace)
        {
            var friends = server.InvokWithoutMask("GetAllFriends");
            yield return friends;
            if (friends.code == 0) (myFriends, flushFriendTime) = (Rows(friends.data), Time.Now);
        }
        foreach (var state in myFriendsStatus)
        {
            if (myFriends.GetData(state.GetVal("userid", 0), "id") is not { } friend) continue;
            (friend["is_online"], friend["lastlogout"]) = (state["status"], state["lastlogout"]);
        }
        request.Complate(0, myFriends);
    }
}
