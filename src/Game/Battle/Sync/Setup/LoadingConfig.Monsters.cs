using static Keepfall.Game.FightDataStruct;

namespace Keepfall.Game;

/// <summary>Builds the setups of fights against monsters.</summary>
public static partial class LoadingConfig
{
    /// <summary>The field without a castle, on whose road monsters come.</summary>
    const string EmptyMap = "Map_Empty";

    /// <summary>The first opposing hero's user; the others count down.</summary>
    const int FirstEnemyHero = -2;

    internal static CastleData EmptyField => new() { level = 1, mode = EmptyMap, test_com = CastleData.NoParts };

    /// <summary>The fight for a level of the exploration, with the player's hero, deck and castle.</summary>
    public static FightDataStruct MonsterLevel(string levelName, NewPveData level) =>
        MonsterLevel(NewLocalFight(GamePara.FIGHT_TYPE_SIMPLE_PVE), levelName, level);

    /// <summary>Gives a fight's left side a level's monsters to fight, and makes that the level being fought.</summary>
    public static FightDataStruct MonsterLevel(FightDataStruct data, string levelName, NewPveData level)
    {
        NewPveManager.SetLevel(levelName, level);
        data.type = GamePara.FIGHT_TYPE_SIMPLE_PVE;
        data.hiddenNJ = level.noNuPao;
        data.castleR = level.hasCastle
            ? NewCastle(level.castleLv, level.castleData, CastleItem.AllAt(level.partLevel, level.castleData))
            : EmptyField;
        data.castleR.skin = level.castleSkin;
        data.units.AddRange(StageUnitList.Of(level.bgName));
        if (level.showHero)
            foreach (var hero in level.heroDatas) AddEnemyHero(data, hero);
        return data;
    }

    /// <summary>The player's part in a fight of the coin challenge.</summary>
    public static FightDataStruct CoinChallenge()
    {
        Player.matchType = GamePara.fightTypeCoinChallenge;
        return NewLocalFight(Player.matchType);
    }

    static void AddEnemyHero(FightDataStruct data, NewPveData.HeroData hero)
    {
        var id = FirstEnemyHero - data.npcIds.Length;
        var deck = ZMethodTool.Split(hero.skills, ',', 0);
        var formation = new FormationData
        {
            roleid = hero.heroId, skin = hero.skin, rolelv = hero.lv, nandu = hero.nandu,
            skills = DeckOf(deck), originalskills = OwnSkillsOf(deck),
        };
        var user = new UserData { id = id, isNpc = true, name = "训练用恩皮岁", team = UserData.RightTeam };
        data.Add(user, formation, SkillItemData.AllAt(hero.skillLv, formation.skills, formation.originalskills));
        data.npcIds = [.. data.npcIds, id];
    }
}
