namespace Keepfall.LocalServer;

/// <summary>What tasks are about. Their rows name it in lower case, with underscores: "skill_up".</summary>
public enum TaskEvent
{
    /// <summary>The first call of a day.</summary>
    Login,

    Duel,
    Win,

    /// <summary>A duel won without losing a star.</summary>
    Flawless,

    /// <summary>Skills cast, ultimates cast, energy spent and the opponent's castle parts broken, all in duels.</summary>
    Skill,
    Ult,
    Energy,
    Part,

    /// <summary>A chest opened, wherever it came from.</summary>
    Chest,

    SkillUp,

    /// <summary>Syntheses.</summary>
    Merge,

    /// <summary>A skill level, a card unlocked or a synthesis.</summary>
    Card,

    Draw,

    /// <summary>A building's production collected.</summary>
    Collect,

    /// <summary>A daily deal bought.</summary>
    Deal,

    /// <summary>A like given to a shared castle.</summary>
    GalleryGive,

    /// <summary>A prize of the battle pass taken.</summary>
    Pass,

    /// <summary>Monsters beaten while exploring.</summary>
    Monster,

    /// <summary>A level of the castle challenge held.</summary>
    Tower,

    /// <summary>A donation to the guild.</summary>
    Guild,

    /// <summary>The best value counts: wins in a row; parts broken and different skills cast in one duel.</summary>
    Streak,
    PartMax,
    Variety,

    /// <summary>The value is a hero, and each counts once: won with, played today, played this week.</summary>
    HeroWin,
    DayHeroes,
    WeekHeroes,

    /// <summary>
    /// These are read from the player's records, see <see cref="PlayerFacts"/>. Counting one says that it has changed; the best value counts.
    /// </summary>
    Grade,
    Points,
    Heroes,
    Skills,
    Parts,

    /// <summary>Parts in the layout in use, and those of them that act.</summary>
    Castle,
    Machine,

    CastleLevel,

    /// <summary>The main building's level.</summary>
    Build,

    /// <summary>The highest level of the castle challenge that was held.</summary>
    TowerTop,

    /// <summary>Likes that the player's shared castles have got.</summary>
    GalleryLike,

    /// <summary>Something that only the client can see. It reports it by the task's "type".</summary>
    Client,
}
