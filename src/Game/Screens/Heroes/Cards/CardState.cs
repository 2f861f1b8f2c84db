/*
 * Turns a card's table row and the player's record into one snapshot, which the tiles, bars and
 * faces read without going back to the tables. OfSkill and OfPart are the ways in: the private
 * constructor reads what both kinds share, then the factory adds icon, cost and level. WithTexts
 * must come last, because its texts are built from Level, Need, AtTop and Owned. The properties
 * have no public setters, so after a change in the player's data a new CardState has to be made.
 * In the tournament, levels are fixed and some skills count as owned because they are lent.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The player's progress with a skill or castle part. Its texts are made in advance, so that showing a card allocates nothing.</summary>
public sealed class CardState
{
    /// <summary>The "category" of a skill.</summary>
    public const int Exclusive = 1, Common = 2, Ultimate = 3, Legend = 5;

    const int Unlocked = 2;

    /// <summary>
    /// A lent card counts as owned whatever the record says. Without a record the status and
    /// fragments read as 0, which leaves the card locked and empty.
    /// </summary>
    CardState(int id, Hashtable row, Hashtable? record, bool lent = false)
    {
        Id = id;
        Row = row;
        HasRecord = record is not null;
        Name = row.GetVal("name", "");
        Quality = row.GetVal("quality", 0);
        Category = row.GetVal("category", 0);
        Owned = lent || record.GetVal("status", 0) == Unlocked;
        Have = record.GetVal("fragments", 0);
        // This is the price of the unlock. OfSkill replaces it with the price of the next level
        // for an owned skill outside the tournament; parts keep it.
        Need = row.GetVal("unlock_num", 0);
        LockText = Owned ? "" : Player.GetCardUnlcokInfo(row, isInfoDialog: true);
        ConditionMet = Owned || Player.CardIsOpen(row);
        // The hint also goes once a single fragment is held, because the list tile then shows the
        // fragment bar.
        LockHint = Owned || Have > 0 ? "" : Player.GetCardUnlcokInfo(row, isInfoDialog: false);
    }

    public int Id { get; }
    public Hashtable Row { get; }
    public string Name { get; }
    public int Quality { get; }
    public int Category { get; }
    public bool HasRecord { get; }

    /// <summary>Or lent by the tournament.</summary>
    public bool Owned { get; }
    public bool ConditionMet { get; }

    /// <summary>What unlocks the card: in full for the dialog, in short for lists.</summary>
    public string LockText { get; }
    public string LockHint { get; }

    /// <summary>Fragments held, and the fragments and coins that the unlock or the next level costs.</summary>
    public int Have { get; }
    public int Need { get; private set; }
    public int Coin { get; private set; }

    public int Level { get; private set; }
    public bool AtTop { get; private set; }
    public bool CanLevelUp { get; private set; }
    public Sprite? Icon { get; private set; }

    /// <summary>A short hint on the card's face; null for most.</summary>
    public string? Tip { get; private set; }
    public string CostText { get; private set; } = "";
    public string LevelText { get; private set; } = "";
    public string BarText { get; private set; } = "";

    /// <summary>
    /// A Need of 0 means that there is nothing to pay for, so this is false although Progress is
    /// then a full 1. With Have 30 and Need 20 this is true and Progress is capped at 1.
    /// </summary>
    public bool Enough => Need > 0 && Have >= Need;

    /// <summary>
    /// Looks at the fragments alone; whether the unlock condition is met is told apart, by
    /// ConditionMet.
    /// </summary>
    public bool CanUnlock => !Owned && Enough;

    /// <summary>From 0 to 1.</summary>
    public float Progress => Need <= 0 || InTournament ? 1 : Math.Min(1, Have / (float)Need);

    public static CardState OfSkill(int id)
    {
        var record = Player.GetUserMargeInfo(id);
        var row = GamePara.GetSkillConfig(id)!;
        var card = new CardState(id, row, record, IsLent(id, row));
        card.Icon = ZResTool.GetSprite(ZResTool.AtlasType.skill, card.Row.GetVal("icon", ""), canNull: true);
        card.CostText = card.Row.GetVal("cost", 0).ToString();
        // "0" stands for no tip and is also the default for a row without one, so both give null.
        card.Tip = card.Row.GetVal("tip", "0") is var tip and not "0" ? GamePara.GetSkillTipById(tip) : null;
        card.Level = card.SkillLevel(record.GetVal("skilllv", 0));
        // In the tournament this is skipped even for owned skills, so AtTop and CanLevelUp stay
        // false and Coin stays 0.
        if (card.Owned && !InTournament)
        {
            // A level without a price row is allowed: Need and Coin become 0, which makes Enough
            // false and the bar full.
            var price = GamePara.GetSkillLvConfig(card.Level, card.Quality, canNull: true);
            card.Need = price.GetVal("fragment", 0);
            card.Coin = price.GetVal("coin", 0);
            card.AtTop = card.Level >= GamePara.maxSkillLv;
            card.CanLevelUp = Player.SkillIsCanUpGrade(id);
        }
        return card.WithTexts();
    }

    /// <param name="skin">0 for the one that the player has chosen.</param>
    public static CardState OfPart(int id, int skin = 0)
    {
        var record = Player.GetCastComInfo(id, canNull: true);
        var card = new CardState(id, GamePara.GetCastleParts(id)!, record);
        // The skin asked for comes first, then the one in the player's record, then the part's
        // default.
        card.Icon = ZResTool.GetCordIcon(skin != 0 ? skin : record.GetVal("skin", GamePara.GetCastlePartsDefaultSkinByCastleId(id)));
        // The cost may hold several values split by "|", and the face shows the first: "3|5" gives
        // "3".
        card.CostText = card.Row.GetVal("cost", "").Split('|')[0];
        // A part has no level of its own here: it takes the castle's, or in the tournament the one
        // set for its quality, with 1 for a quality not in the table.
        card.Level = InTournament
            ? GamePara.championshipsPartQualityGrade.GetValueOrDefault(card.Quality, 1)
            : Player.GetCastleData(WidgetEntranceType.正常界面).GetVal("level", 1);
        card.AtTop = card.Owned && card.Level >= GamePara.maxCastleLv;
        return card.WithTexts();
    }

    /// <summary>The tournament lends what it requires, and a hero with his own skills.</summary>
    static bool IsLent(int id, Hashtable row)
    {
        if (!InTournament) return false;
        var hero = row.GetVal("roleid", 0);
        // "&&" binds tighter than "||": a required skill is lent at once, while an exclusive one
        // also needs a lent hero whom the player has not unlocked, and an unlock level within the
        // tournament's grade.
        return Player.must_skill_Ids.Contains(id) || row.GetVal("category", 0) == Exclusive && GamePara.IsLentHero(hero)
            && !Player.GetRole(hero).GetVal("is_unlock", false) && row.GetVal("unlock_level", 0) <= GamePara.championshipsHeroGrade;
    }

    int SkillLevel(int held)
    {
        // Tested before the tournament, so an ultimate follows the hero grade there too.
        if (Category == Ultimate) return Player.GetHeroGrade();
        if (InTournament) return GamePara.championshipsSkillQualityGrade.GetValueOrDefault(Quality, 1);
        if (held > 0) return held;
        // Reached when no level is held, as for a skill not yet unlocked. It gives the level to
        // preview, at least 1.
        return Math.Max(1, Category == Exclusive ? GamePara.GetUnLockSkillConfigByRoleLv(Id).GetVal("init_level", 1) : GamePara.GetShowSkillLv(0, Quality));
    }

    CardState WithTexts()
    {
        LevelText = $"{Level}级";
        // The first case that fits wins. Unowned with 20 of 20 fragments reads "可合成"; owned at the
        // top level with 12 left reads "剩余碎片:12"; otherwise 12 of 20 reads "12/20".
        BarText = InTournament ? "固定等级" : CanUnlock ? "可合成" : AtTop ? $"剩余碎片:{Have}" : $"{Have}/{Need}";
        return this;
    }
}
