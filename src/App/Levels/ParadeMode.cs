using Keepfall.Game;
using static Keepfall.Game.ParadeEntry.Kinds;

namespace Keepfall.Levels;

/// <summary>The opponents against which the parade tries cards and parts in a mode.</summary>
/// <param name="Name">As `./play levels` calls it.</param>
/// <param name="Levels">Tried one after the other until the entry does something.</param>
/// <param name="Tries">What a player can bring along or build there.</param>
sealed record ParadeMode(string Name, int[] Levels, ParadeEntry.Kinds[] Tries)
{
    const int NormalAttack = 4, Hero = 100005;

    /// <summary>The "value" of parts that only the castle challenge has.</summary>
    const int OnlyForChallenge = 3;

    public static readonly ParadeMode[] All =
    [
        new("wave", [103, 106, 108, 207], [Skill, Part]),
        new("stage", [105, 205, 305, 110], [Skill, Part]),
        new("coin", [1], [Skill]),
        new("raid", [1, 6, 11, 16], [Skill]),
        new("castle", [3, 9], [Part]),
        new("road", [1, 5, 16], [Part]),
        new("siege", [43, 53, 109], [Skill, Part]),
        new("ball", [0], [Skill]),
    ];

    public static bool IsExtension(ParadeEntry entry) =>
        entry.Kind == Part && GamePara.castle_parts[entry.Id].GetVal("type", 0) == (int)PartShape.PartType.Extension;

    public bool Has(ParadeEntry entry)
    {
        if (!Tries.Contains(entry.Kind)) return false;
        if (entry.Kind == Skill)
            return GamePara.GetSkillConfig(entry.Id) is { } card && card.GetVal("is_hide", 0) == 0 && card.GetVal("category", 0) != NormalAttack;
        var part = GamePara.castle_parts[entry.Id];
        return part.GetVal("hidden", 0) == 0
            && (Name is "castle" or "road" ? part.GetVal("castlecoreuse", 0) == 1 : part.GetVal("value", 0) != OnlyForChallenge);
    }

    /// <summary>Loads one of the mode's levels for a player with the entry, or without it as a control.</summary>
    public LevelTrial Start(int level, int seed, ParadeEntry entry, bool isControl)
    {
        var player = new LevelPlayer(Effort: 0, Ahead: 0) { Dress = hero => Dressed(hero, entry, isControl), Part = entry.Kind == Part ? entry.Id : 0 };
        return Name == "ball"
            ? new BallTrial(Dressed(new(Hero), entry, isControl), seed)
            : LevelKind.All.Single(kind => kind.Name == Name).Start(level, seed, player);
    }

    /// <summary>He stands still. For a part his castle is a tower with a weapon, and the part. A free card works by being carried.</summary>
    static Duelist Dressed(Duelist hero, ParadeEntry entry, bool isControl)
    {
        if (entry.Kind == Part)
        {
            var castle = IsExtension(entry) ? ParadeField.CastleWithHost(isControl ? 0 : entry.Id)
                : isControl ? ParadeField.Castle()
                : ParadeField.CastleWith(entry.Id);
            return hero with { Deck = "0", Buttons = "", Difficulty = 0, Castle = PlacedPart.ToJson(castle) };
        }
        var card = GamePara.GetSkillConfig(entry.Id);
        var isLegend = card.GetVal("category", 0) == NFSkillInfo.Legend;
        var isThere = !isControl || card.GetVal("cost", 0) > 0;
        int[] deck = [isLegend && isThere ? entry.Id : 0, ModeScene.Helper, ModeScene.Volley, .. isLegend || !isThere ? (int[])[] : [entry.Id]];
        return hero with
        {
            Hero = FightTest.OwnerOf(card) is not 0 and var owner ? owner : Hero, Deck = string.Join(',', deck.Distinct()), Buttons = "", Difficulty = 0,
        };
    }
}
