using System.Collections;

namespace Keepfall.Game;

/// <summary>Claims chests, each with the call of the feature that gives it.</summary>
public sealed partial class ZUserData
{
    /// <summary>Servers know them by their numbers.</summary>
    public enum OpenboxMathod { warMakeBox, rankBox, shopBox, mailBox, jbsBox, CLBox, sevenbox, ClanWarBox, OpenboxByKey, CastlePVE, DoubleBoss }

    static readonly Dictionary<OpenboxMathod, string> openBoxCalls = new()
    {
        [OpenboxMathod.warMakeBox] = "GetWarMakePrize",
        [OpenboxMathod.rankBox] = "GetAward",
        [OpenboxMathod.shopBox] = "BuyShopItem",
        [OpenboxMathod.mailBox] = "RecvMailGoods",
        [OpenboxMathod.jbsBox] = "GetWinPrize",
        [OpenboxMathod.CLBox] = "GetChallengePrize",
        [OpenboxMathod.sevenbox] = "GetSignPrize",
        [OpenboxMathod.ClanWarBox] = "GetClanWarPrize",
        [OpenboxMathod.OpenboxByKey] = "GetBoxPrizeByKeyAndGem",
        [OpenboxMathod.CastlePVE] = "GetCastlePveBoxPrize",
        [OpenboxMathod.DoubleBoss] = "GetBossHpPrize",
    };

    /// <summary>Claims a chest. Exactly one of the two callbacks runs.</summary>
    /// <param name="parameters">The arguments of the call. The chest's hero is added to them.</param>
    public void OpenBox(OpenboxMathod mathodName, int boxid, Action<Hashtable>? callBack, Action? callBackDefeat, params object?[] parameters)
    {
        if (!GamePara.pvpprize_config.TryGetValue(boxid, out var box)) Log.Error("配置表没有该宝箱的配置信息,boxId :" + boxid);
        else if (!openBoxCalls.TryGetValue(mathodName, out var call)) Log.Error("未知的来源:" + mathodName);
        else if (HeroOfBox(box) is { } hero)
        {
            CallOpenBox(call, hero, callBack, callBackDefeat, parameters);
            return;
        }
        callBackDefeat?.Invoke();
    }

    /// <param name="type">The chest's hero, or 0.</param>
    public void CallOpenBox(string serverMethod, int type, Action<Hashtable>? callBack, Action? callBackDefeat, params object?[] parameters) =>
        StartRoutine(RequestTask(serverMethod, type, callBack, callBackDefeat, parameters));

    static IEnumerator RequestTask(string serverMethod, int type, Action<Hashtable>? callBack, Action? callBackDefeat, object?[] parameters)
    {
        var request = Send(serverMethod, [.. parameters, type]);
        yield return request;
        if (request is { code: 0, data: Hashtable prizes })
        {
            callBack?.Invoke(prizes);
            yield break;
        }
        callBackDefeat?.Invoke();
        Log.Error(request.code != 0 ? "宝箱奖励返回失败" : "宝箱奖励为空:" + HashtableTool.ToCompactJson(request.data));
    }

    /// <summary>The hero whose items the chest holds, or 0. Null if its row is invalid or the player would have to choose.</summary>
    int? HeroOfBox(Hashtable box) => Ids(box, "dingxiangtype") switch
    {
        [0] => 0,
        [1] when GetHaveHeroIds() is [var only] => only,
        [_, var hero, ..] => hero,
        _ => null,
    };
}
