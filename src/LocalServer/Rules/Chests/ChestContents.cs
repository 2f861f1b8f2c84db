namespace Keepfall.LocalServer;

/// <summary>What a chest holds, by its row of "box_config".</summary>
static class ChestContents
{
    /// <summary>The "BoxNum" of the tournament's chests.</summary>
    const int Tournament = 6;

    static readonly (string Column, int Item)[] exact =
    [
        ("maxbuild", ItemId.BuildingMaterial),
        ("castle_exp", ItemId.CastleExperience),
        ("role_exp", ItemId.HeroExperience),
        ("role_fragments", ItemId.HeroFragment),
        ("role_skill", ItemId.RandomHeroCard),
    ];

    static readonly (string Column, CardKind Kind, int Quality)[] stacks =
    [
        ("whiteskill", CardKind.Skill, 0),
        ("greenskill", CardKind.Skill, 1),
        ("blueskill", CardKind.Skill, 2),
        ("purpleskill", CardKind.Skill, 3),
        ("yellowskill", CardKind.Skill, 4),
        ("whitepart", CardKind.Part, 0),
        ("bluepart", CardKind.Part, 2),
        ("purplepart", CardKind.Part, 3),
        ("yellowpart", CardKind.Part, 4),
    ];

    /// <summary>The fragments that unlock the lowest card of a kind that the player can't unlock yet.</summary>
    public static Prizes Welcome(Player player, CardKind? kind)
    {
        if (kind is null) return [];
        var next = Card.All(kind.Value)
            .Where(card => card is { Hero: 0, IsLegend: false, FromLevelsOnly: false } && !IsUnlocked(card) && Missing(card) > 0)
            .OrderBy(card => card.Points).ThenBy(card => card.Quality).FirstOrDefault();
        return next is null ? [] : new(next.Fragment, Missing(next));

        bool IsUnlocked(Card card) => kind == CardKind.Skill ? player.Get<Skills>().Has(card.Id) : player.Get<Castles>().HasPart(card.Id);
        int Missing(Card card) => card.Row.Int("unlock_num") - player.Inventory.Count(card.Fragment);
    }

    /// <summary>Not granted yet.</summary>
    public static Prizes Roll(Player player, int box)
    {
        var row = Tables.Get("box_config")[box];
        // The client lists the tournament's white cards as what is left beside the coloured ones.
        var white = row.Int("BoxNum") == Tournament
            ? row.Int("whiteskill") - row.Int("yellowskill") - row.Int("purpleskill") - row.Int("blueskill")
            : (int?)null;
        var greenParts = BoxLine.GreenParts(row.Cells);
        var (pool, buffs) = (new CardPool(player), player.Get<Buffs>());
        // The hero of a chest that holds his own skills.
        var hero = row.Ints("dingxiangtype").ElementAtOrDefault(1);
        return
        [
            (ItemId.Coin, buffs.InChest(ItemId.Coin, Between("mincoin", "maxcoin"))),
            (ItemId.Gem, buffs.InChest(ItemId.Gem, Between("mingem", "maxgem"))),
            .. exact.Select(content => (content.Item, buffs.InChest(content.Item, row.Int(content.Column)))),
            .. from stack in stacks
               let count = CountOf(stack.Column)
               where count > 0
               select (pool.Pick(stack.Kind, stack.Quality, stack.Kind == CardKind.Skill ? hero : 0).Fragment, count),
            .. greenParts > 0 ? new Prizes(pool.Pick(CardKind.Part, 1).Fragment, greenParts) : [],
        ];

        int CountOf(string column) => column is "whiteskill" or "whitepart" && white is { } rest ? rest : row.Int(column);

        int Between(string least, string most) => player.Chance.Next(row.Int(least), row.Int(most) + 1);
    }
}
