using System.Collections;

namespace Keepfall.Game;

/// <summary>Entering a level of the castle challenge: its lock, the cards chosen for it, which the device keeps, and the start.</summary>
public sealed partial class ZUserData
{
    /// <summary>A level opens when the one before it has a star.</summary>
    public bool IsTheCurrentLevelUnlocked(int selectId, bool showMessage)
    {
        var open = GamePara.castlecore_conf.TryGetValue(selectId, out var level) && level.GetVal("lastid", 0) is var before
            && (before == 0 || GetPVELevelStars(before) > 0);
        if (!open && showMessage) ZUITool.instance?.ShowMessage(Language.Get(LanguageValueType.城堡大作战关卡未解锁提示));
        return open;
    }

    /// <summary>The level's fixed cards, then the player's choice for it or else for the level before it.</summary>
    public List<int> GetCastleChallageUserCard(int currentLevelId)
    {
        if (!GamePara.castlecore_conf.TryGetValue(currentLevelId, out var level))
        {
            Log.Error("当前关卡数据读取失败 " + currentLevelId);
            return [];
        }
        var stored = Settings.Text(CardsKey(currentLevelId)) is { Length: > 0 } own ? own : Settings.Text(CardsKey(level.GetVal("lastid", 0)));
        var cards = FixedCards(level);
        cards.AddRange(ZMethodTool.Split(stored, ',', 0).Skip(cards.Count));
        SaveCastleChallageUserCard(cards, currentLevelId);
        return cards;
    }

    public void SaveCastleChallageUserCard(List<int> userCardList, int currentLevelId) => Settings.Set(CardsKey(currentLevelId), userCardList.Join(','));

    /// <summary>The rows of the castle parts that serve as cards.</summary>
    /// <param name="judgeHave">Only those that the player owns and hasn't added to this level's cards.</param>
    public List<Hashtable> GetUserPVECastlesData(int selectId, bool judgeHave)
    {
        if (!GamePara.castlecore_conf.TryGetValue(selectId, out var level))
        {
            Log.Info("当前关卡数据有问题 " + selectId);
            return [];
        }
        var added = GetCastleChallageUserCard(selectId)[FixedCards(level).Count..];
        return [.. GamePara.castle_parts.Values.Where(part => part.GetVal("castlecoreuse", 0) == 1 && part.GetVal("hidden", 0) == 0 && IsOffered(part))];

        bool IsOffered(Hashtable part) =>
            !judgeHave || (part.GetVal("id", 0) is var id && GetCastComInfo(id, canNull: true) is not null && !added.Contains(id));
    }

    /// <summary>Starts the level's fight, or tells why not.</summary>
    public void CanFire(int selectId)
    {
        if (!GamePara.castlecore_conf.TryGetValue(selectId, out var level))
        {
            ZUITool.instance?.ShowMessage("当前关卡信息错误");
            Log.Error("错误关卡id " + selectId);
            return;
        }
        if (level.GetVal("isfree", 0) != 1 && CastleChallageEnegy <= 0)
        {
            ZUITool.instance?.ShowMessage("体力不足无法开始");
            return;
        }
        if (!IsTheCurrentLevelUnlocked(selectId, showMessage: true)) return;
        var cards = GetCastleChallageUserCard(selectId);
        if (cards.Count == 0)
        {
            ZUITool.instance?.ShowMessage(Language.Get(LanguageValueType.PVE卡片不足提示));
            return;
        }
        // PENDING(tutorial): hide the guide's finger unless the level's "lastid" is -1 or missing.
        LoadingConfig.CastleCoreFight(selectId, cards, castleLevel, CastleChallageSpecialCardDic.Select(static card => $"{card.Key},{card.Value}").Join('|'));
    }

    static List<int> FixedCards(Hashtable level) => Ints(level, "maincastle", '|');

    string CardsKey(int levelId) => $"CastleChallageUserCardsByLevel{levelId} {userId}";
}
