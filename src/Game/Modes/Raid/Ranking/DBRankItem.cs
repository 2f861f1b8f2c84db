/*
 * Draws one row of the ranking inside a looping scroll list. The list hands over a row through
 * ItemShow, which passes its table to Load. Since an item can be shown again with another row,
 * Load sets each text, colour and picture anew and leaves nothing from the row before.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A place of the raid's ranking. The first three have medals and a slow shine.</summary>
public sealed class DBRankItem : Component, IVScrollLoopItem
{
    internal static readonly Color FIRST_COLOR = Color.Parse("#995f14"), SECOND_COLOR = Color.Parse("#41928e"), THIRD_COLOR = Color.Parse("#6862a4");
    internal static readonly Color OTHER_COLOR = Color.Parse("#787878");

    public Label text_rank = null!, text_harm = null!, text_name = null!;
    public Image img_bg = null!, medal = null!;
    public SceneObject trans_effP = null!;

    /// <summary>Of places 1 to 3.</summary>
    public Sprite[] sp_bg = [], medals = [];

    Particles? eff;

    /// <summary>
    /// DBRankAward uses the same colours, so a change here also shows in the list of awards.
    /// </summary>
    internal static Color ColorOf(int place) => place switch { 1 => FIRST_COLOR, 2 => SECOND_COLOR, 3 => THIRD_COLOR, _ => OTHER_COLOR };

    void IVScrollLoopItem.ItemShow(LoopData entry) => Load((Hashtable)entry.Data!);

    void IVScrollLoopItem.ItemHidden(LoopData entry) { }

    void Load(Hashtable row)
    {
        var place = row.GetVal("rank", 0);
        // The number of grounds decides who gets a medal: with three sprites, place 3 has one and
        // place 4 shows its number instead.
        var isFirst = place <= sp_bg.Length;
        text_name.Text = row.GetVal("name", "");
        text_harm.Text = row.GetVal("score", "");
        text_rank.Text = isFirst ? "" : $"{place}";
        text_name.Color = text_harm.Color = text_rank.Color = ColorOf(place);
        img_bg.Object.Active = medal.Object.Active = isFirst;
        if (isFirst)
        {
            img_bg.Sprite = sp_bg[place - 1];
            medal.Sprite = medals[place - 1];
            eff ??= ZResTool.ShowEffect("UI_Boss_Ranking01", trans_effP);
        }
        // An effect made for an earlier row is kept and hidden when the item shows a lower place.
        eff?.Object.Active = isFirst;
    }
}
