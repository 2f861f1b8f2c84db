namespace Keepfall.LocalServer;

/// <summary>Any of the skins that don't come with a hero. Where nobody was asked to choose, it is a missing one by chance.</summary>
sealed class SkinChoiceKind : ItemKind
{
    public static int[] Skins => field ??= [.. from row in Tables.Get("roleskin") where row.Int("defaultskin") != 1 && row.Int("hide") == 1 select row.Id];

    public override bool Covers(int item, PrizeType type) => item == ItemId.SkinChoice;

    public override Prizes Give(Player player, int item, int count)
    {
        Prizes given = [];
        for (var i = 0; i < count; i++)
        {
            int[] choice = [.. Skins.Where(skin => player.Inventory.Count(skin) == 0).DefaultIfEmpty(Skins[0])];
            given.Add(player.Inventory.Grant(choice[player.Chance.Next(choice.Length)], 1));
        }
        return given;
    }

    protected override bool Has(int item) => true;
}
