/*
 * Shows what the winner's or the loser's chest of a guild war holds. BoxOf turns the outcome into
 * a box id from the config, and Load splits the lines of that box into item tiles and cards, then
 * colours the view for the outcome. ClanGetAwardPanel opens the box with the id from the same
 * BoxOf, so the chest shown and the chest opened agree.
 */
namespace Keepfall.Game;

/// <summary>What a chest of the guilds' war holds.</summary>
public sealed class ClanAwardInfo : Component
{
    /// <summary>
    /// The items that get a tile; a line with another item shows only if its quality makes it a
    /// card.
    /// </summary>
    static readonly int[] plain = [ItemId.Coin, ItemId.Gem, ItemId.RandomSkillFragment, ItemId.RandomPartFragment];

    static readonly Color winGround = ZMethodTool.RGBToColor(114, 84, 67), loseGround = ZMethodTool.RGBToColor(67, 104, 114);
    static readonly Color winLight = Color.Parse("#ffe9b0"), loseLight = Color.Parse("#d9e6f2");
    static readonly Color winPaper = Color.White, losePaper = Color.Parse("#b8d4ff");
    static readonly Color winInk = ZMethodTool.RGBToColor(198, 163, 149), loseInk = ZMethodTool.RGBToColor(149, 188, 198);

    public PrizeItem prizeItem = null!;
    public BoxInfoCardItem cardItem = null!;
    public SceneObject itemParent = null!, cardParent = null!;
    public Image boxIcon = null!, light = null!, cardBG = null!;
    public Sprite winBox = null!, loseBox = null!;
    public Label cardTitle = null!, caption = null!;

    public static int BoxOf(bool win) => GamePara.gameConfig.GetVal(win ? "gongguozhan_win_baoxiang" : "gongguozhan_lose_baoxiang", 0);

    public void Load(bool win)
    {
        var box = BoxOf(win);
        var lines = BoxLine.Of(box);
        foreach (var (row, line) in itemParent.Fill(prizeItem, lines.FindAll(static line => plain.Contains(line.Item))))
            row.Load(line.Item, line.Least, line.Most, orignal: !win);
        // Chosen by quality alone, apart from the tile filter above, so a line that meets both
        // tests appears twice.
        var cards = lines.FindAll(static line => line.Quality > 0);
        foreach (var (row, line) in cardParent.Fill(cardItem, cards)) row.Load(line.FragmentType, line.Quality, line.Most);
        // Needs both a card and a line of random fragments: two cards beside only coins and gems
        // leave it hidden.
        cardBG.Object.Active = cards.Count > 0 && lines.Exists(static line => line.Item is ItemId.RandomSkillFragment or ItemId.RandomPartFragment);
        (light.Color, cardBG.Color, cardTitle.Color) = win ? (winLight, winGround, winInk) : (loseLight, loseGround, loseInk);
        Get<Image>()!.Color = win ? winPaper : losePaper;
        boxIcon.Sprite = win ? winBox : loseBox;
        caption.Text = win ? "胜利奖励" : "参战奖励";
    }
}
