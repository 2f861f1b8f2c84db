using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Checks that the picture of every item exists. Runs when all bundles are built. Skills take theirs from their own table.</summary>
public static class ItemPictures
{
    public static IEnumerable<ContentError> Check(string contentDir)
    {
        var path = Path.Combine(contentDir, "tables", "items", "item_conf.json");
        if (!File.Exists(path)) return [];
        return
            from item in DataNode.Parse(File.ReadAllBytes(path)).Items
            let icon = item["icon"]
            where !Exists(Prize.GetTypeById((int)item["id"].Number), icon.Text)
            select new ContentError(path, icon.Line, $"there is no picture {icon.Text}: add it to imageatlas/toolicon");
    }

    static bool Exists(PrizeType type, string icon)
    {
        if (type is PrizeType.skill or PrizeType.pveSkill) return true;
        var atlas = type is PrizeType.head or PrizeType.role or PrizeType.skin ? ZResTool.AtlasType.playerhead : ZResTool.AtlasType.toolicon;
        return ZResTool.GetSprite(atlas, icon, canNull: true) is not null;
    }
}
