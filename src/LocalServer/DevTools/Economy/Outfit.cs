namespace Keepfall.LocalServer;

/// <summary>What a player takes into his fights.</summary>
static class Outfit
{
    static readonly Lazy<List<PlacedPart>[]> plans =
        new(static () => [.. Tables.Get("npc_castle").Select(static row => PlacedPart.ParseLayout(row.Text("layout"))!)]);

    /// <summary>The changes that make it better, if there are any.</summary>
    public static List<Errand> Next(Player me) => [.. new[] { ChangeDeck(me), ChangeCastle(me) }.OfType<Errand>()];

    /// <summary>His heroes take turns.</summary>
    public static Errand ChangeHero(Player me)
    {
        var heroes = me.Get<Heroes>();
        return new("ChangeNowFormation", heroes.WornSkins.Keys.MinBy(heroes.Duels.GetValueOrDefault), (int)WidgetEntranceType.正常界面);
    }

    /// <summary>His best skills that can still grow: chests bring most fragments for the deck.</summary>
    static Errand? ChangeDeck(Player me)
    {
        var heroes = me.Get<Heroes>();
        var cards = (
            from skill in me.Get<Skills>().Levels
            let card = Card.Get(CardKind.Skill, skill.Key)
            where card.Hero == 0 || card.Hero == heroes.Played
            orderby skill.Value == Tables.Parameters.Int("maxSkillLv"), skill.Value descending
            select card).ToLookup(static card => card.IsLegend, static card => card.Id);
        var deck = Decks.Fill(cards[true].FirstOrDefault(), cards[false], heroes.Grade);
        return deck.ToHashSet().SetEquals(me.Get<Decks>().Played) ? null
            : new("UpdateFormation", me.Get<Decks>().Of(heroes.Played).InUse, deck.Join(','), heroes.Played, 0);
    }

    /// <summary>The last of the residents' castles that he has the parts for.</summary>
    static Errand? ChangeCastle(Player me)
    {
        var (castles, rules) = (me.Get<Castles>(), Castles.RulesAt(me.Get<Castles>().Level));
        var plan = plans.Value.LastOrDefault(parts => parts.TrueForAll(Has) && rules.IsLegal(parts));
        if (plan is null) return null;
        var layout = PlacedPart.ToJson(plan);
        return layout == castles.Played.Parts ? null : new("InsertCastleComs", layout, castles.InUse, 0);

        bool Has(PlacedPart part) => castles.HasPart(part.Id) && (!part.HasExt || castles.HasPart(part.Ext));
    }
}
