/*
 * Creates one story panel on the UI canvas and hangs empty, named objects under it. CreatStory
 * must succeed before CreatIma, which finds the panel through the static property.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Helps to put a story's cut-scene together: a panel, and named holders for its pictures.</summary>
public sealed class MyTestWindow : Component
{
    public Template storyPanel = null!;

    public static StoryPanel? current { get => field.Live(); private set; }

    /// <summary>
    /// Returns null after logging an error if there is no panel or the name is empty; the missing
    /// panel is reported first.
    /// </summary>
    public static SceneObject? CreatIma(string itemName)
    {
        if (current is null || itemName.Length == 0)
        {
            Log.Error(current is null ? "请先生成剧情预设" : "正确填写名称");
            return null;
        }
        var holder = new SceneObject(itemName);
        holder.SetParent(current.Object);
        holder.Transform.LocalScale = Vector3.One;
        return holder;
    }

    public void CreatStory()
    {
        if (current is not null) Log.Error("已存在");
        else current = storyPanel.Create(ZUITool.instance!.SCanvas.Object).Get<StoryPanel>();
    }
}
