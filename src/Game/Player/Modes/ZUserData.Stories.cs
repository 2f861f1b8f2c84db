using System.Collections;

namespace Keepfall.Game;

/// <summary>The cut-scenes of the exploration. Each plays once, when the player meets the condition in its row of "polt".</summary>
public sealed partial class ZUserData
{
    /// <summary>The "type" of a story.</summary>
    const int AfterMonsters = 1, AtCell = 2, AfterStones = 3, AfterChests = 4;

    /// <summary>A story is playing, so some dialogs must not open.</summary>
    public bool isPlayStory;

    /// <summary>The stories that the player has seen.</summary>
    public List<int> cgpointStr { get; set; } = [];

    /// <summary>Plays all stories of a type whose condition is met. The request completes when the last one has closed.</summary>
    /// <param name="data">Only for <see cref="AtCell"/>: the map level, such as 3_1, and the cell, such as 4,7.</param>
    public QelRequest CheckUserStory(int type, params string[] data)
    {
        var request = new QelRequest("CheckUseStory");
        var stories = GamePara.pveStoryConfig.Values.Where(story => story.GetVal("type", 0) == type).ToList();
        if (type == AtCell) stories = [.. stories.Where(IsHere).Take(1)];
        else if (stories.Count > 0 && type is not (AfterMonsters or AfterStones or AfterChests))
        {
            Log.Info("没有处理的类型 " + type);
            stories.Clear();
        }
        StartRoutine(_DealPveTask(stories, type, request));
        return request;

        bool IsHere(Hashtable story) => story.GetVal("map_id", "") == data[0] && story.GetVal("number", "").Split('|').Contains(data[1]);
    }

    IEnumerator _DealPveTask(List<Hashtable> stories, int type, QelRequest request)
    {
        if (stories.Count > 0 && type != AtCell)
        {
            var maps = GetUserAllExploreMapData();
            yield return maps;
            var map = (maps.data as Hashtable).GetValList<Hashtable>("level_tb_" + NewPveMapData.LEVEL_ID)?.GetData(NewPveMapData.MAP_ID, "map_id");
            if (type == AfterStones)
            {
                var awake = map.GetValList<string>("unlock_stone")?.Count ?? 0;
                stories.RemoveAll(story => story.GetVal("number", 0) > awake);
            }
            else
            {
                var found = map.GetValList<Hashtable>(type == AfterMonsters ? "unlock_monster" : "unlock_box") ?? [];
                stories.RemoveAll(story => !Ids(story, "number").All(id => found.GetData(id, "id") is not null));
            }
        }
        foreach (var story in stories) yield return _CheckPlayStory(story);
        request.Complate(0, null);
    }

    IEnumerator _CheckPlayStory(Hashtable story)
    {
        var id = story.GetVal("id", 0);
        if (!IsDue()) yield break;
        // Before the call, with which the server takes it for seen.
        yield return new FreeMoment(ByItself.Story);
        if (!IsDue()) yield break;
        var check = Send("CheckExploreMapCgPoint", [id], mask: true);
        yield return check;
        if (check.code != 0) yield break;
        if (HashtableTool.ConvertT(check.data, 0) != 1)
        {
            Log.Error("剧情播放错误///" + check.data);
            yield break;
        }
        var panel = ZUITool.instance?.Open<StoryPanel>(template: $"{id}");
        panel?.Load(id);
        while (panel.IsLive()) yield return null;

        bool IsDue() => !cgpointStr.Contains(id) && Ids(story, "front").All(before => before == 0 || cgpointStr.Contains(before));
    }

    static int[] Ids(Hashtable? row, string column) => ZMethodTool.Split(row.GetVal<string>(column), ',', 0);
}
