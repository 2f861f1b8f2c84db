namespace Keepfall.LocalServer;

/// <summary>Turning spare fragments into random ones, and the box that this fills.</summary>
[SavedAs("synthesis")]
public sealed class Synthesis : PlayerRecord
{
    const int BoxItem = ItemId.UniversalCard + 2, BoxCount = 5;

    /// <summary>Syntheses that no box was taken for yet.</summary>
    public int Progress { get; set; }

    public Prizes Merge(Card one, Card other, int count)
    {
        var quality = one.Quality;
        Refuse.Unless(count > 0 && count <= Tables.Parameters.Int("compose_max_time"), "合成数量不对");
        Refuse.Unless(one.Row.Int("is_compose") == 1 && other.Row.Int("is_compose") == 1, "这种碎片不能合成");
        Refuse.Unless(quality == other.Quality, "两种碎片的品质要相同");
        Player.Inventory.Pay(one.Fragment, count);
        Player.Inventory.Pay(other.Fragment, count);
        Progress = Math.Min(Progress + count, Tables.Parameters.Int("max_hecheng_num"));
        Player.Get<Tasks>().Count(TaskEvent.Merge, count);
        Player.Get<Tasks>().Count(TaskEvent.Card, count);
        return Player.Inventory.Grant((one.Kind == CardKind.Skill ? ItemId.RandomSkillFragment : ItemId.RandomPartFragment) + quality, count);
    }

    /// <summary>Opens every box that is full.</summary>
    public List<Prizes> TakeBoxes()
    {
        (var boxes, Progress) = Math.DivRem(Progress, Tables.Parameters.Int("compose_box_cishu"));
        Refuse.If(boxes == 0, "宝箱还没有装满");
        return [.. Enumerable.Range(0, boxes).Select(_ => Player.Inventory.Grant(BoxItem, BoxCount))];
    }
}
