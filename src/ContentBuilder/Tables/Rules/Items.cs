using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Every item has a name, a description and a picture that no item of another name shows. A card's are those of its skill.</summary>
public sealed class Items : ITableRule
{
    static readonly string[] needed = ["name", "describe", "icon"];

    public void Check(TableSet tables)
    {
        Dictionary<string, TableRow> shownBy = [];
        var skills = tables.By("skilltemp");
        foreach (var item in tables["item_conf"]) item.Try(() =>
        {
            foreach (var column in needed.Where(column => item.Text(column).Length == 0)) item.Error($"the item has no {column}");
            if (skills.GetValueOrDefault(item.Text("id")) is { } skill)
                foreach (var column in needed.Where(column => item.Text(column) != skill.Text(column))) item.Error($"its {column} isn't that of the skill");
            if (!HasOwnPicture(item.Number("id")) || shownBy.TryAdd(item.Text("icon"), item)) return;
            var other = shownBy[item.Text("icon")];
            if (other.Text("name") != item.Text("name"))
                item.Error($"the picture {item.Text("icon")} is already that of item {other.Text("id")}: give the drawing another name in icons.json");
        });
    }

    /// <summary>A kind of chest looks the same in every tier. Cards, heroes and heads share their pictures with their fragments and skins.</summary>
    static bool HasOwnPicture(int item) => Prize.GetTypeById(item) is not
        (PrizeType.box or PrizeType.pveResultBox or PrizeType.skill or PrizeType.pveSkill or PrizeType.plugin or PrizeType.role or PrizeType.head);
}
