namespace Keepfall.LocalServer;

/// <summary>The skills that each hero takes into a fight.</summary>
[SavedAs("decks")]
public sealed class Decks : PlayerRecord
{
    /// <summary>The highest index in a deck.</summary>
    public const int LastSlot = MainSlots + OtherSlots;

    /// <summary>Besides the legend's.</summary>
    public const int MainSlots = 3;

    const int SetCount = 6, OtherSlots = 6;

    static readonly int[] starting = [0, 80021, 20032, 0, 20010];

    public Dictionary<int, HeroDecks> ByHero { get; } = [];

    /// <summary>The played hero's deck in use.</summary>
    public int[] Played => Of(Player.Get<Heroes>().Played).Current;

    public HeroDecks Of(int hero)
    {
        Player.Get<Heroes>().Require(hero);
        return OfAny(hero);
    }

    /// <summary>Also of a hero that the tournament lends.</summary>
    public HeroDecks OfAny(int hero) =>
        ByHero.GetValueOrDefault(hero) ?? (ByHero[hero] = new() { Sets = FirstSets(hero) });

    /// <summary>The deck for the tournament, without what the player can't use there today.</summary>
    public int[] ForTournament(int hero)
    {
        var (decks, grade) = (OfAny(hero), Tables.Parameters.Int("jbs_hero_level"));
        return [.. (decks.Tournament ?? decks.Current)
            .Select((skill, slot) => skill != 0 && IsOpen(slot, grade) && MayUseInTournament(hero, skill) ? skill : 0)];
    }

    /// <summary>For a hero who joins the player. The sets that he may have been lent with are from another day.</summary>
    public void Join(int hero) => ByHero[hero] = new() { Sets = FirstSets(hero), Tournament = ByHero.GetValueOrDefault(hero)?.Tournament };

    /// <summary>As many of the skills as a grade has slots for, after the legend.</summary>
    public static int[] Fill(int legend, IEnumerable<int> skills, int grade)
    {
        var others = new Queue<int>(skills);
        return [legend, .. Enumerable.Range(1, LastSlot).Select(slot => IsOpen(slot, grade) && others.TryDequeue(out var skill) ? skill : 0)];
    }

    public void Use(int hero, int set) => Of(hero).InUse = Checked(set);

    public void Save(int hero, int set, int[] deck) => Of(hero).Sets[Checked(set) - 1] = Checked(deck, hero, Player.Get<Heroes>().Grade);

    public void SaveForTournament(int hero, int[] deck)
    {
        Player.Get<Heroes>().RequireInTournament(hero);
        OfAny(hero).Tournament = Checked(deck, hero, Tables.Parameters.Int("jbs_hero_level"), inTournament: true);
    }

    /// <summary>Whether a grade has opened the slot at that index of a deck.</summary>
    public static bool IsOpen(int slot, int grade)
    {
        var row = Tables.Get("zhanghao_level").Find("level", grade)!;
        return slot <= MainSlots ? slot <= row.Int("skill_pos") : slot - MainSlots <= row.Int("slot");
    }

    static int Checked(int set) => set is >= 1 and <= SetCount ? set : throw new RefusedException("没有这套阵容");

    /// <summary>Required skills are everybody's there, and a hero who is lent brings his own.</summary>
    bool MayUseInTournament(int hero, int skill)
    {
        var card = Card.Get(CardKind.Skill, skill);
        return Player.Get<Skills>().Has(skill) || TournamentDay.At(Player.Now).RequiredSkills.Contains(skill)
            || card.Hero == hero && !Player.Get<Heroes>().Owns(hero) && card.Row.Int("unlock_level") <= Tables.Parameters.Int("jbs_hero_level");
    }

    int[] Checked(int[] deck, int hero, int grade, bool inTournament = false)
    {
        Refuse.Unless(deck.Length is > 0 and <= 1 + LastSlot, "阵容不对");
        foreach (var (slot, skill) in deck.Index().Where(entry => entry.Item != 0))
        {
            var card = Card.Get(CardKind.Skill, skill);
            Refuse.Unless(inTournament ? MayUseInTournament(hero, skill) : Player.Get<Skills>().Has(skill), "技能还没有解锁");
            Refuse.Unless(card.Hero == 0 || card.Hero == hero, "这是其他英雄的专属技能");
            Refuse.Unless(card.IsLegend == (slot == 0), "传说技能只能放在传说技能槽位");
            Refuse.Unless(IsOpen(slot, grade), "技能槽位还没有解锁");
            Refuse.Unless(Array.IndexOf(deck, skill) == slot, "同一个技能只能装配一次");
        }
        Refuse.Unless(deck.Any(static skill => skill != 0), "至少要装备一个技能");
        return deck;
    }

    protected override void Check() => Require(ByHero.Values.All(static decks => decks.InUse > 0 && decks.InUse <= decks.Sets.Length));

    /// <summary>A card that the game doesn't have leaves its slot empty.</summary>
    protected override void CatchUp()
    {
        foreach (var decks in ByHero.Values)
            foreach (var deck in decks.Sets.Append(decks.Tournament ?? []))
                for (var slot = 0; slot < deck.Length; slot++)
                    if (deck[slot] != 0 && !Card.Exists(deck[slot])) deck[slot] = 0;
    }

    int[][] FirstSets(int hero) => [.. Enumerable.Repeat(FirstDeck(hero), SetCount)];

    /// <summary>The hero's first own skill, then shared ones: those of the hero being played, then the player's best.</summary>
    int[] FirstDeck(int hero)
    {
        if (hero == Heroes.First && !Player.IsVeteran) return starting;
        var own = Card.OwnSkillsOf(hero).FirstOrDefault()?.Id ?? 0;
        if (Player.IsVeteran)
        {
            var all = Card.All(CardKind.Skill).Where(card => card.Hero == 0).ToLookup(card => card.IsLegend, card => card.Id);
            return [all[true].First(), own, .. all[false].Take(LastSlot - 1)];
        }
        var heroes = Player.Get<Heroes>();
        var played = hero == heroes.Played ? [] : Played;
        var known = Player.Get<Skills>().Levels.OrderByDescending(static skill => skill.Value).Select(static skill => skill.Key);
        var shared = played.Concat(known).Where(static skill => skill != 0 && Card.Get(skill) is { Hero: 0, IsLegend: false }).Distinct();
        return Fill(played.FirstOrDefault(), [own, .. shared], heroes.Grade);
    }
}
