using System.Collections;

namespace Keepfall.Game;

/// <summary>The levels of the castle challenge: their locks, the chosen cards, which are stored on this device, and the start of a fight.</summary>
public sealed partial class ZUserData
{
    /// <summary>A level is unlocked when the one before it has a star.</summary>
    public bool IsTheCurrentLevelUnlocked(int selectId, bool showMessage)
    {
        var open = GamePara.castlecore_conf.TryGetValue(selectId, out var level)
            && (level.GetVal("lastid", 0) == 0 || GetPVELevelStars(level.GetVal("lastid", 0)) > 0);
        if (!open && showMessage) ZUITool.instance?.ShowMessage(Language.Get(LanguageValueType.城堡大作战关卡未解锁提示));
        return open;
    }

    /// <summary>
    /// The fixed cards of a level, followed by the player's choice. Without one, that of the level before is used, but not what only that level lent.
    /// </summary>
    public List<int> GetCastleChallageUserCard(int currentLevelId)
    {
        if (!GamePara.castlecore_conf.TryGetValue(currentLevelId, out var level))
        {
            Log.Error("当前关卡数据读取失败 " + currentLevelId);
            return [];
        }
        var stored = Settings.Text(CardsKey(currentLevelId)) is { Length: > 0 } own ? own : Settings.Text(CardsKey(level.GetVal("lastid", 0)));
        var cards = FixedCards(level);
        cards.AddRange(ZMethodTool.Split(stored, ',', 0).Skip(cards.Count).Where(NCItem.IsUnlocked));
        SaveCastleChallageUserCard(cards, currentLevelId);
        return cards;
    }

    public void SaveCastleChallageUserCard(List<int> userCardList, int currentLevelId) => Settings.Set(CardsKey(currentLevelId), userCardList.Join(','));

    /// <summary>The rows of castle parts that can be used as cards.</summary>
    /// <param name="judgeHave">Only returns parts that the player owns and hasn't chosen for this level yet.</param>
    public List<Hashtable> GetUserPVECastlesData(int selectId, bool judgeHave)
    {
        if (!GamePara.castlecore_conf.TryGetValue(selectId, out var level))
        {
            Log.Info("当前关卡数据有问题 " + selectId);
            return [];
        }
        var added = GetCastleChallageUserCard(selectId)[FixedCards(level).Count..];
        return [.. GamePara.castle_parts.Values.Where(part => part.GetVal("castlecoreuse", 0) == 1 && part.GetVal("hidden", 0) == 0 && IsOffered(part))];

        bool IsOffered(Hashtable part)
        {
            var id = part.GetVal("id", 0);
            return !judgeHave || NCItem.IsUnlocked(id) && !added.Contains(id);
        }
    }

    /// <summary>Starts the fight of a level, or shows why that isn't possible.</summary>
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
        LoadingConfig.CastleCoreFight(selectId, cards, castleLevel, CastleChallageSpecialCardDic.Select(static card => $"{card.Key},{card.Value}").Join('|'));
    }

    static List<int> FixedCards(Hashtable level) => Ints(level, "maincastle", '|');

    string CardsKey(int levelId) => $"CastleChallageUserCardsByLevel{levelId} {userId}";
}
