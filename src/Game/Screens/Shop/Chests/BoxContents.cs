namespace Keepfall.Game;

/// <summary>What a chest may hold, by its row: plain items above, the better cards below.</summary>
public sealed class BoxContents : Component
{
    static readonly (int Item, string Least, string Most)[] items =
    [
        (Shopping.CoinItem, "mincoin", "maxcoin"),
        (Shopping.GemItem, "mingem", "maxgem"),
        (1002000, "whiteskill", "whiteskill"),
        (1002010, "whitepart", "whitepart"),
        (Shopping.MaterialItem, "maxbuild", "maxbuild"),
        (1000180, "castle_exp", "castle_exp"),
        (1000160, "role_exp", "role_exp"),
        (1000700, "role_fragments", "role_fragments"),
    ];

    static readonly (PrizeType Type, int Quality, string Column)[] cards =
    [
        (PrizeType.skill, 1, "greenskill"),
        (PrizeType.skill, 2, "blueskill"),
        (PrizeType.skill, 3, "purpleskill"),
        (PrizeType.skill, 4, "yellowskill"),
        (PrizeType.plugin, 2, "bluepart"),
        (PrizeType.plugin, 3, "purplepart"),
        (PrizeType.plugin, 4, "yellowpart"),
    ];

    public PrizeItem prizeItem = null!;
    public BoxInfoCardItem cardItem = null!;
    public SceneObject prizeParent = null!, cardParent = null!;

    public void Load(int boxId, List<(int, int, int)>? extraPrize = null)
    {
        var row = GamePara.GetPvPPrize(boxId);
        List<(int Item, int Least, int Most)> lines =
        [
            .. from item in items
               let counts = (item.Item, Least: Count(item.Least), Most: Count(item.Most))
               where counts.Least > 0 || counts.Most > 0
               select counts,
            .. extraPrize ?? [],
        ];
        foreach (var (view, line) in prizeParent.Fill(prizeItem, lines)) view.Load(line.Item, line.Least, line.Most, orignal: false);

        var held = Array.FindAll(cards, card => Count(card.Column) > 0);
        foreach (var (view, card) in cardParent.Fill(cardItem, held)) view.Load(card.Type, card.Quality, Count(card.Column));
        cardParent.Active = held.Length > 0;

        int Count(string column) => (int)row.GetVal(column, 0f);
    }
}
