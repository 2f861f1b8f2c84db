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
        new("wave", [103, 108, 207], [Skill, Part]),
        new("stage", [105, 205, 308], [Skill, Part]),
        new("coin", [1], [Skill, Part]),
        new("raid", [1, 11], [Skill]),
        new("castle", [3, 9], [Part]),
        new("road", [1, 5, 16], [Part]),
        new("siege", [1, 101], [Skill, Part]),
        new("ball", [0], [Skill]),
    ];

    public bool Has(ParadeEntry entry)
    {
        if (!Tries.Contains(entry.Kind)) return false;
        if (entry.Kind == Skill) return GamePara.GetSkillConfig(entry.Id) is { } card && card.GetVal("is_hide", 0) == 0 && card.GetVal("category", 0) != NormalAttack;
        var part = GamePara.castle_parts[entry.Id];
        return part.GetVal("hidden", 0) == 0 && (Name is "castle" or "road" ? part.GetVal("castlecoreuse", 0) == 1 : part.GetVal("value", 0) != OnlyForChallenge);
    }

    /// <summary>Loads one of the mode's levels for a player with the entry, or without it as a control.</summary>
    public LevelTrial Start(int level, int seed, ParadeEntry entry, bool isControl)
    {
        var player = new LevelPlayer(Effort: 0, Ahead: 0) { Dress = hero => Dressed(hero, entry, isControl), Part = entry.Kind == Part ? entry.Id : 0 };
        return Name == "ball"
            ? new BallTrial(Dressed(new(Hero), entry, isControl), seed)
            : LevelKind.All.Single(kind => kind.Name == Name).Start(level, seed, player);
    }

    /// <summary>He stands still. His castle has a tower with a weapon, and the part that is tried. A free card works by being carried.</summary>
    static Duelist Dressed(Duelist hero, ParadeEntry entry, bool isControl)
    {
        var card = GamePara.GetSkillConfig(entry.Id, canNull: true);
        var deck = entry.Kind != Skill || isControl && card.GetVal("cost", 0) == 0 ? "0" : card.GetVal("category", 0) == NFSkillInfo.Legend ? $"{entry.Id}" : $"0,{entry.Id}";
        var castle = entry.Kind == Part && !isControl ? ParadeField.CastleWith(entry.Id) : ParadeField.Castle();
        return hero with
        {
            Hero = entry.Kind == Skill && FightTest.OwnerOf(card) is not 0 and var owner ? owner : Hero,
            Deck = deck, Buttons = "", Castle = PlacedPart.ToJson(castle), Difficulty = 0,
        };
    }
}
