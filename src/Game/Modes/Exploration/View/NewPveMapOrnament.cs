namespace Keepfall.Game;

/// <summary>The land and everything on it that is only there to look at.</summary>
public sealed class NewPveMapOrnament : VScrollLoop
{
    public void Load(PveMap map)
    {
        var gone = GoneSinceStories();
        SetDataList(map.ornaments.Where(ornament => !gone.Contains(ornament.pos)));
    }

    protected override void Arrange(List<LoopData> entries)
    {
        foreach (var entry in entries)
        {
            var ornament = (PveOrnament)entry.Data!;
            var size = ornament.GetSprite().Size;
            var corner = TrasformTool.GetChildOffsetMin(Content, ornament.pos, size);
            entry.Rect = new(corner.X, corner.Y, size.X, size.Y);
            entry.Name = ornament.spName;
        }
    }

    /// <summary>The places of what the stories that the player has seen took away.</summary>
    static HashSet<GridPos> GoneSinceStories() =>
        [.. from story in GamePara.pveStoryConfig.Values
            where ZUserData.instance?.cgpointStr.Contains(story.GetVal("id", 0)) == true
            from place in story.GetVal("decorate", "").Split('|', StringSplitOptions.RemoveEmptyEntries)
            select GridPos.Parse(place)];
}
