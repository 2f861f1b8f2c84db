/*
 * Covers the graph of task nodes: RichMap is stored and read back with its relations and prizes,
 * and Map is checked for its error messages. Nodes are found by ID, and relations run from parent
 * to child. The expected texts are exact, so rewording a message breaks a test.
 */
namespace DOzazuDezuded.Tests;

public sealed class MapTests
{
    [Fact]
    public void Tasks_keep_their_order_relations_and_prizes()
    {
        var map = new RichMap<TaskNode>();
        var nodes = Enumerable.Range(1, 4).Select(id => new TaskNode(id) { TaskType = TaskNode.TaskTypeEnum.Necessary }).ToArray();
        foreach (var node in nodes) map.AddNode(node);
        // Children keep the order in which they were set, so node 1 lists 3 before 2. Repeating 1
        // to 3 adds nothing, and the later call from 2 to 1 leaves the link from 1 to 2 in place.
        map.SetRelation(nodes[0], nodes[2]);
        map.SetRelation(nodes[0], nodes[1]);
        map.SetRelation(nodes[0], nodes[2]);
        map.SetRelation(nodes[1], nodes[0]);
        map.SetRelation(nodes[3], nodes[1]);
        // The map holds the node itself, so prizes given after AddNode are stored too. Each keeps
        // its own type: AwardData<int> comes back as such.
        nodes[2].AwardDatas = new([new AwardData<int>(7) { Rate = .5f, Count = 2 }, new() { DataObj = "cup" }]);
        // A new node with ID 4 takes the place of the old one and is then removed. Afterwards,
        // node 2 has only node 1 as its parent, so the link from the old node 4 is gone.
        map.AddNode(nodes[3] = new(4));
        Assert.True(map.RemoveNode(nodes[3]));

        var ids = new Dictionary<Type, short>();
        var back = (RichMap<TaskNode>)new RichMap<TaskNode>()._UnSerialize(map._Serialize(ids), BinaryTests.TypesOf(ids));
        Assert.Equal([1, 2, 3], back.GetAllNodeID());
        Assert.Equal([3, 2], back.GetChildNodes(back.GetNode(1)).Select(node => node.ID));
        Assert.Equal([1], back.GetParentNodes(back.GetNode(2)).Select(node => node.ID));
        var prize = Assert.IsType<AwardData<int>>(back.GetNode(3).AwardDatas[0]);
        Assert.Equal((7, .5f, 2), (prize.Data, prize.Rate, prize.Count));
        Assert.Equal("cup", back.GetNode(3).AwardDatas[1].DataObj);
        Assert.Equal(TaskNode.TaskTypeEnum.Necessary, back.GetNode(3).TaskType);
    }

    [Fact]
    public void Mistakes_name_what_is_wrong()
    {
        var map = new Map<TaskNode>();
        var node = new TaskNode(1);
        map.AddNode(node);
        // The untyped interface accepts any object, so null and wrong types are found at run time.
        // With both nodes null, the parent is the one named.
        IMap untyped = map;
        Assert.Equal("无法通过ID获取节点,不存在指定ID:7", Assert.Throws<KeyNotFoundException>(() => map.GetNode(7)).Message);
        Assert.Equal("无法设置节点的父子关系,父子节点相同", Assert.Throws<ArgumentException>(() => map.SetRelation(node, node)).Message);
        Assert.Equal("无法移除节点的父子关系,父节点为Null", Assert.Throws<ArgumentException>(() => untyped.RemoveRelation(null!, null!)).Message);
        Assert.Equal("无法设置节点的父子关系,子节点类型不为DOzazuDezuded.TaskNode", Assert.Throws<ArgumentException>(() => untyped.SetRelation(node, "2")).Message);
        Assert.Equal("无法添加节点到图集合中,类型不一致.System.String->DOzazuDezuded.TaskNode", Assert.Throws<ArgumentException>(() => untyped.AddNode("2")).Message);
    }
}
