namespace Keepfall.LocalServer;

/// <summary>What a chest holds, by its row of "box_config".</summary>
static class ChestContents
{
    static readonly (string Column, int Item)[] exact =
    [
        ("maxbuild", ItemId.BuildingMaterial),
        ("castle_exp", ItemId.CastleExperience),
        ("role_exp", ItemId.HeroExperience),
        ("role_fragments", ItemId.HeroFragment),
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

    /// <summary>Not granted yet.</summary>
    public static Prizes Roll(Player player, int box)
    {
        var row = Tables.Get("box_config")[box];
        var pool = new CardPool(player);
        return
        [
            (ItemId.Coin, Between("mincoin", "maxcoin")),
            (ItemId.Gem, Between("mingem", "maxgem")),
            .. exact.Select(content => (content.Item, row.Int(content.Column))),
            .. from stack in stacks where row.Int(stack.Column) > 0 select (pool.Pick(stack.Kind, stack.Quality).Fragment, row.Int(stack.Column)),
        ];

        int Between(string least, string most) => player.Chance.Next(row.Int(least), row.Int(most) + 1);
    }
}
