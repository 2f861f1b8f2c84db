using System.Collections;

namespace Keepfall.Game;

/// <summary>What prizes change in the player's data.</summary>
public sealed partial class ZUserData
{
    const string NewTitles = "新获得的称号id", NewFrames = "新获得的头像框id";

    /// <summary>Skills that the player has been shown, or is about to be.</summary>
    readonly HashSet<int> showedSkills = [];

    /// <summary>Chests are opened with keys, which come back with time.</summary>
    public bool iskeyOpenBox;

    /// <summary>Fetches anew what these prizes changed. The routine ends when all of it is there.</summary>
    /// <returns>Null when whoever gave the prizes has seen to it.</returns>
    public Routine? FlushData(List<Prize> prizes, Action? callback = null)
    {
        if (BoxOpenWidget.isFlushData) return StartRoutine(FlushTask(prizes, callback));
        BoxOpenWidget.isFlushData = true;
        return null;
    }

    /// <summary>Marks titles with a red dot, unless the player has them already.</summary>
    public void AddTitleRedPoint(IEnumerable<int> titles) => MarkNew(NewTitles, titles.Where(title => !titleDic.ContainsKey(title)), RedPointModuleType.个人详情称号红点);

    public void AddFrameRedPoint(IEnumerable<int> frames) => MarkNew(NewFrames, frames, RedPointModuleType.个人详情头像框红点);

    /// <summary>Whether it is a skill that the player sees for the first time; asking counts as showing. Castle parts bring their usual skin along.</summary>
    public bool IsNewTool(int id)
    {
        if (Prize.GetTypeById(id) is PrizeType.plugin && GamePara.GetCastlePartsDefaultSkinByCastleId(id) is var skin && !HaveCastleItemSkin(skin)) castleItemSkins.Add(skin);
        return id is >= Prize.SkillCards and <= Prize.SkillCards + 99999 && showedSkills.Add(id - Prize.SkillCards);
    }

    /// <summary>Asks how many keys there are, and how long the next one takes.</summary>
    public void FlushUserKey()
    {
        if (!iskeyOpenBox) return;
        Load("CheckUserUnlockKey", data =>
        {
            var keys = data as Hashtable;
            foreach (var key in (ReadOnlySpan<string>)["unlock_key", "left_key_time"]) GetUser()[key] = keys.GetVal(key, 0);
        }, mask: true);
    }

    static void MarkNew(string list, IEnumerable<int> items, RedPointModuleType module)
    {
        int[] added = [.. items.Except(JRedPointTools.GetList<int>(list))];
        if (added.Length == 0) return;
        JRedPointTools.AddList(list, added);
        JRedPointTools.CheckModuleRedPoint(module);
    }

    IEnumerator FlushTask(List<Prize> prizes, Action? callback)
    {
        var requests = prizes.Select(prize => LoaderOf(prize.type)).Distinct().Select(load => load?.Invoke(null)).ToList();
        // Once the connection is closed for good, no answers come.
        while (requests.Exists(request => request is { complate: false }) && VServer.current is { manager.closed: false }) yield return null;
        callback?.Invoke();
    }

    Func<Action?, QelRequest?>? LoaderOf(PrizeType type) => type switch
    {
        PrizeType.coin or PrizeType.gem or PrizeType.key or PrizeType.build_goods or PrizeType.exp_goods or PrizeType.castle_exp or PrizeType.renameCard
            or PrizeType.hero_debris or PrizeType.hero_skin_debris or PrizeType.coupon or PrizeType.jbs_ticket => FlushUserInfo,
        PrizeType.title => FlushTitleDatas,
        PrizeType.war_medal => FlushWarMakeData,
        _ => null,
    };
}
