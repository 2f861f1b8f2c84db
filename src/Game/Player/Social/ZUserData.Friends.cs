using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's friends and friend requests.</summary>
public sealed partial class ZUserData
{
    public enum FlushFriendType { My, MyUnion }

    /// <summary>Seconds for which a list is cached.</summary>
    const int flushFriendTimeSpace = 60;

    List<Hashtable> myFriendsStatus = [];
    List<Hashtable>? recommendFriends;
    double flushFriendTime = double.NegativeInfinity, flushUnionFriendTime = double.NegativeInfinity;

    public List<Hashtable> myFriends { get; private set; } = [];

    /// <summary>The friends were loaded at least once.</summary>
    public bool isInitMyFriends { get; private set; }

    /// <summary>Unanswered friend requests. Null until they are loaded.</summary>
    public List<Hashtable>? applyFriends { get; internal set; }

    /// <summary>Updates who is online, and reloads the list if it is old. The request completes with the list.</summary>
    public QelRequest GetAllFriendList(QelEvent<int, object?>? callBack = null) => GetAllFriendList(FlushFriendType.My, callBack);

    /// <summary>The same for friends or for guild members. For the guild, the request completes with the other members by id.</summary>
    public QelRequest GetAllFriendList(FlushFriendType type, QelEvent<int, object?>? callBack = null)
    {
        QelException.Assert(Enum.IsDefined(type), "未知的类型:" + type);
        var request = new QelRequest("GetFriend");
        if (callBack is not null) request.OnComplate += callBack;
        StartRoutine(FlushFriendData(request, type));
        return request;
    }

    public QelRequest FlushFriendList(Action? callback = null) => Load("GetAllFriends", data =>
    {
        myFriends = Rows(data);
        // Whoever is no friend any more may ask again.
        myFriendsStatus.RemoveAll(state => myFriends.GetData(state.GetVal("userid", 0), "id") is null);
        flushFriendTime = Time.Now;
        isInitMyFriends = true;
    }, callback);

    public QelRequest FlushMyFriendStatus() => Load("GetListStatus", data => myFriendsStatus = Rows(data), args: [1]);

    public QelRequest FlushMyUnionFriendStatus(Action? callback = null) => Load("GetListStatus", data =>
    {
        SetFriendOnLineStatus(Rows(data), FlushFriendType.MyUnion);
        flushUnionFriendTime = Time.Now;
    }, callback, args: [2]);

    public QelRequest FlushApplyFriendsList(Action? callback = null) => Load("GetAllApplyFriends", data => applyFriends = Rows(data), callback);

    /// <summary>Unanswered friend requests. Refuses and removes those of players who are friends already.</summary>
    public List<Hashtable>? GetAllApplyFriendList(bool canNull = false)
    {
        foreach (var request in applyFriends?.ToArray() ?? [])
        {
            var id = request.GetVal("id", 0);
            if (myFriendsStatus.GetData(id, "userid") is null) continue;
            Send("RefuseFriend", [id]);
            applyFriends!.Remove(request);
        }
        return Fetched(applyFriends, canNull, "未获取 myFriends");
    }

    /// <summary>Somebody asks to become a friend whom the player hasn't blocked.</summary>
    public bool HasFriendRequest
    {
        get
        {
            if (applyFriends is null) return false;
            foreach (var person in applyFriends)
                if (!isInBlackFriendList(person.GetVal("id", 0))) return true;
            return false;
        }
    }

    public List<Hashtable>? GetRecommendFriend() => recommendFriends;

    public QelRequest FlushRecommend(Action? callback = null) => Load("GetRecommendFriend", data => recommendFriends = Rows(data), callback, mask: true);

    /// <summary>Copies the online state from the answer to "GetListStatus" into the friends or guild members.</summary>
    public void SetFriendOnLineStatus(List<Hashtable> datas, FlushFriendType type)
    {
        foreach (var state in datas)
        {
            if (type == FlushFriendType.MyUnion) _unionMembers.GetValueOrDefault(state.GetVal("id", 0))?["is_online"] = state["status"];
            else if (myFriends.GetData(state.GetVal("userid", 0), "id") is { } friend)
            {
                friend["is_online"] = state["status"];
                friend["lastlogout"] = state.GetVal<DateTime>("lastlogout");
            }
        }
    }

    IEnumerator FlushFriendData(QelRequest req, FlushFriendType type)
    {
        if (type == FlushFriendType.My)
        {
            yield return FlushMyFriendStatus();
            if (myFriendsStatus.Count != myFriends.Count || Time.Now - flushFriendTime >= flushFriendTimeSpace) yield return FlushFriendList();
            SetFriendOnLineStatus(myFriendsStatus, type);
            req.Complate(0, myFriends);
            yield break;
        }
        var others = _unionMembers.Where(member => member.Key != userId).ToDictionary();
        if (others.Count > 0 && Time.Now - flushUnionFriendTime >= flushFriendTimeSpace) yield return FlushMyUnionFriendStatus();
        req.Complate(0, others);
    }
}
