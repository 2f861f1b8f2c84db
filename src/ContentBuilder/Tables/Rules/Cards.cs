using System.Globalization;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Every deck skill and castle part can be had: one row of "duanweiunlock" lists it, and its "value" is that row's points. Only parts whose fragments
/// are prizes of levels aren't listed. A skill and its fragments are items.
/// </summary>
public sealed class Cards : ITableRule
{
    const int Common = 2, Legend = 5, ByLevels = 1, ByPoints = 3;

    public void Check(TableSet tables)
    {
        var skills = tables["skilltemp"].Where(skill => skill.Number("category") is Common or Legend && skill.Number("is_hide") == 0).ToList();
        Check(tables, "skillids", skills);
        Check(tables, "castlecom", tables["castle_parts"].Where(part => part.Number("hidden") == 0 && part.Number("unlock_type") != ByLevels));
        foreach (var skill in skills)
            foreach (var item in (int[])[skill.Number("id"), Prize.SkillCards + skill.Number("id")])
                if (!tables.By("item_conf").ContainsKey(item.ToString(CultureInfo.InvariantCulture))) skill.Error($"item_conf has no row {item}");
    }

    static void Check(TableSet tables, string column, IEnumerable<TableRow> cards)
    {
        foreach (var card in cards)
        {
            if (tables["duanweiunlock"].Where(step => step.Ids(column).Contains(card.Text("id"))).ToList() is not [var step])
                card.Error($"exactly one row of duanweiunlock must list it under {column}");
            else if (card.Number("unlock_type") != ByPoints || card.Text("value") != step.Text("weiwang"))
                card.Error($"unlock_type must be {ByPoints} and value {step.Text("weiwang")}, as duanweiunlock says");
        }
    }
}
